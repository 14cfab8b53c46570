/*
 * Fetches one http or https address on another thread and hands the answer to the callback on the
 * main thread. Get parses the address, connects, sends a GET and reads until the other side
 * closes, then splits off code and body. A step that fails returns a default HttpAnswer, without a
 * reason. Redirects aren't followed; their code is passed on like any other.
 */
#include "platform/Http.h"

#include <openssl/bio.h>
#include <openssl/err.h>
#include <openssl/ssl.h>
#include <sys/socket.h>
#include <sys/time.h>

#include <charconv>
#include <memory>

#include "engine/core/PerRun.h"
#include "platform/Later.h"

namespace platform {
namespace {

// 16 MiB, counted with the headers; a longer answer is dropped whole, not cut.
constexpr size_t kLongestAnswer = 16 << 20;
// Ten seconds for a single read or write on the socket, not for the whole request.
constexpr timeval kPatience{10, 0};

struct Address {
    std::string Host, Port, Path;
    bool IsSecure = false;
};

// Refuses everything that could end one header line and begin another.
bool Parse(const std::string& text, Address& to) {
    for (unsigned char c : text)
        if (c <= ' ' || c >= 127) return false;
    to.IsSecure = text.starts_with("https://");
    if (!to.IsSecure && !text.starts_with("http://")) return false;
    // After the scheme, "host:8080/x?y#z" gives the host "host", the port "8080" and the path
    // "/x?y"; the fragment isn't sent.
    size_t begin = text.find("//") + 2, slash = std::min(text.find_first_of("/?#", begin), text.size());
    std::string place = text.substr(begin, slash - begin);
    if (place.empty() || place.find('@') != place.npos) return false;
    size_t colon = place.rfind(':');
    // A colon with a bracket after it belongs to an IPv6 address: "[::1]" has no port, "[::1]:81"
    // has port 81.
    bool hasPort = colon != place.npos && place.find(']', colon) == place.npos;
    to.Host = place.substr(0, hasPort ? colon : place.size());
    to.Port = hasPort ? place.substr(colon + 1) : to.IsSecure ? "443" : "80";
    to.Path = text.substr(slash, text.find('#', slash) - slash);
    if (!to.Path.starts_with('/')) to.Path = "/" + to.Path;
    return !to.Host.empty();
}

struct BioDeleter {
    void operator()(BIO* bio) const { BIO_free_all(bio); }
};
struct ContextDeleter {
    void operator()(SSL_CTX* context) const { SSL_CTX_free(context); }
};

// One socket, plain or with TLS, connected and, for the latter, with a certificate that names the host.
std::unique_ptr<BIO, BioDeleter> Connect(const Address& address, SSL_CTX* context) {
    std::string place = address.Host + ":" + address.Port;
    std::unique_ptr<BIO, BioDeleter> bio(address.IsSecure ? BIO_new_ssl_connect(context)
                                                          : BIO_new(BIO_s_connect()));
    if (!bio) return nullptr;
    SSL* ssl = nullptr;
    if (address.IsSecure) {
        BIO_get_ssl(bio.get(), &ssl);
        // Must come before the handshake, which then checks the certificate against this name. The
        // next call sends the name along, so that a server with many hosts can choose its
        // certificate.
        if (!ssl || !SSL_set1_host(ssl, address.Host.c_str())) return nullptr;
        SSL_set_tlsext_host_name(ssl, address.Host.c_str());
    }
    BIO_set_conn_hostname(bio.get(), place.c_str());
    if (BIO_do_connect(bio.get()) <= 0) return nullptr;
    int socket = -1;
    if (BIO_get_fd(bio.get(), &socket) >= 0 && socket >= 0) {
        setsockopt(socket, SOL_SOCKET, SO_RCVTIMEO, &kPatience, sizeof kPatience);
        setsockopt(socket, SOL_SOCKET, SO_SNDTIMEO, &kPatience, sizeof kPatience);
    }
    if (address.IsSecure && BIO_do_handshake(bio.get()) <= 0) return nullptr;
    return bio;
}

HttpAnswer Get(const std::string& text) {
    Address address;
    if (!Parse(text, address)) return {};
    std::unique_ptr<SSL_CTX, ContextDeleter> context(SSL_CTX_new(TLS_client_method()));
    if (!context || !SSL_CTX_set_default_verify_paths(context.get())) return {};
    SSL_CTX_set_verify(context.get(), SSL_VERIFY_PEER, nullptr);
    auto bio = Connect(address, context.get());
    if (!bio) return {};
    // Version 1.0 keeps the server from sending the body in chunks, so it can be taken as it
    // stands, and the close marks its end.
    std::string request = "GET " + address.Path + " HTTP/1.0\r\nHost: " + address.Host +
                          "\r\nAccept: */*\r\nConnection: close\r\n\r\n";
    if (BIO_write(bio.get(), request.data(), int(request.size())) != int(request.size())) return {};
    std::string answer;
    char part[16384];
    for (int count; (count = BIO_read(bio.get(), part, sizeof part)) > 0;) {
        answer.append(part, size_t(count));
        if (answer.size() > kLongestAnswer) return {};
    }
    // In "HTTP/1.1 200 OK" the first space is at 8, so the number is read from 9 and ends at the
    // next space.
    size_t code = answer.find(' '), body = answer.find("\r\n\r\n");
    if (!answer.starts_with("HTTP/") || code == answer.npos || body == answer.npos) return {};
    HttpAnswer result;
    std::from_chars(answer.data() + code + 1, answer.data() + answer.size(), result.Code);
    result.Body = answer.substr(body + 4);
    return result;
}

}  // namespace

void HttpGet(std::string address, std::function<void(HttpAnswer)> done) {
    LaterFromThread([address = std::move(address)] { return Get(address); }, std::move(done));
}

}  // namespace platform
