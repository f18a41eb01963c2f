// React, React Native and Expo run when they are imported. All else runs when something of it is first used.
module.exports = ['react', 'react/jsx-runtime', 'react/jsx-dev-runtime', 'react-native', 'expo', 'expo-modules-core']
