const { withMainApplication } = require('expo/config-plugins')
const addAfter = require('./into_template.cjs')

// By itself Android's HTTP library waits for ever, also for the first address of a host that has others. It sends a
// request again when a connection breaks, a donation too: not when its body can be read only once. And it keeps answers,
// which the next person who signs in would be given. It asks a host for five things at once, and lets what was tapped wait
// behind the start's own reads.
//
// It also goes on asking where a connection has died unnoticed: that of a Wi-Fi that the phone has left for a better
// network, or of any once an answer takes longer than its own limit, which therefore ends before the app's.
const requestRules = `
    val networks = getSystemService(android.net.ConnectivityManager::class.java)
    var network = networks.activeNetwork
    var connections = okhttp3.ConnectionPool()
    com.facebook.react.modules.network.NetworkingModule.setCustomClientBuilder { client ->
      if (network != networks.activeNetwork) {
        network = networks.activeNetwork
        connections = okhttp3.ConnectionPool()
      }
      client.connectionPool(connections)
      client.connectTimeout(20, java.util.concurrent.TimeUnit.SECONDS)
      client.readTimeout(50, java.util.concurrent.TimeUnit.SECONDS)
      client.writeTimeout(60, java.util.concurrent.TimeUnit.SECONDS)
      client.cache(null)
      client.build().dispatcher.maxRequestsPerHost = 20
      client.addInterceptor { chain ->
        val request = chain.request()
        val content = request.body
        val sentOnce = object : okhttp3.RequestBody() {
          override fun contentType() = content?.contentType()
          override fun contentLength() = content?.contentLength() ?: 0L
          override fun writeTo(sink: okio.BufferedSink) { content?.writeTo(sink) }
          override fun isOneShot() = true
        }
        val isRead = request.method == "GET" || request.method == "HEAD"
        chain.proceed(if (isRead) request else request.newBuilder().method(request.method, sentOnce).build())
      }
    }`

module.exports = (config) =>
  withMainApplication(config, (application) => {
    addAfter(application, 'super.onCreate()', requestRules)
    return application
  })
