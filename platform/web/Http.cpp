/*
 * Fetches a page with one blocking GET on a background thread and hands the result back through
 * LaterFromThread. Get parses the address, connects, adds a TLS layer for https, writes the
 * request and lets Understand judge what ReadAll collected. A step that fails yields a default
 * HttpAnswer with Code 0, so the callback learns that there is no answer but not why. Requests
 * share no state: each builds its own SSL context and connection.
 */
#include "platform/web/Http.h"

#include <openssl/bio.h>
#include <openssl/err.h>
#include <openssl/ssl.h>

#include <charconv>
#include <memory>
#include <optional>

#include "engine/core/text/ParseNumber.h"
#include "engine/core/text/Text.h"
#include "platform/Later.h"
#include "platform/web/Connection.h"

namespace platform {

using eng::EqualsIgnoringCase, eng::Trim;

namespace {

// That is 16,777,216 bytes, and the headers count too, because ReadAll compares the whole text.
constexpr size_t kLongestAnswer = 16 << 20;

struct Address {
    std::string Host, Port, Path;
    bool IsSecure = false;
};

// Rejects every character that could end one header line and begin another.
bool Parse(const std::string& text, Address& to) {
    for (unsigned char c : text)
        if (c <= ' ' || c >= 127) return false;
    to.IsSecure = text.starts_with("https://");
    if (!to.IsSecure && !text.starts_with("http://")) return false;
    // With host:81?x#y behind the scheme, place is host:81, Port is 81 and Path ends up as /?x.
    // The fragment is left out because it is never sent to a server.
    size_t begin = text.find("//") + 2, slash = std::min(text.find_first_of("/?#", begin), text.size());
    std::string place = text.substr(begin, slash - begin);
    if (place.empty() || place.find('@') != place.npos) return false;
    size_t colon = place.rfind(':');
    // A colon inside the brackets of an IPv6 address starts no port: [::1] has a ] behind its last
    // colon and keeps the default port, while [::1]:81 gives 81.
    bool hasPort = colon != place.npos && place.find(']', colon) == place.npos;
    to.Host = place.substr(0, hasPort ? colon : place.size());
    to.Port = hasPort ? place.substr(colon + 1) : to.IsSecure ? "443" : "80";
    to.Path = text.substr(slash, text.find('#', slash) - slash);
    if (!to.Path.starts_with('/')) to.Path = "/" + to.Path;
    return !to.Host.empty();
}

// Frees the whole chain, so the TLS layer and the socket BIO pushed beneath it go together.
struct BioDeleter {
    void operator()(BIO* bio) const { BIO_free_all(bio); }
};
struct ContextDeleter {
    void operator()(SSL_CTX* context) const { SSL_CTX_free(context); }
};

using Stream = std::unique_ptr<BIO, BioDeleter>;

// With TLS: the certificate must name the host.
Stream Secure(Stream plain, const std::string& host, SSL_CTX* context) {
    Stream secure(BIO_new_ssl(context, 1));
    SSL* ssl = nullptr;
    // Without the expected name, a valid certificate for some other host would pass the handshake.
    if (!secure || BIO_get_ssl(secure.get(), &ssl) <= 0 || !SSL_set1_host(ssl, host.c_str())) return nullptr;
    // Servers with several sites behind one address choose the certificate by this name.
    SSL_set_tlsext_host_name(ssl, host.c_str());
    // The chain owns the plain BIO from here on; release() prevents a second free.
    BIO_push(secure.get(), plain.release());
    return BIO_do_handshake(secure.get()) > 0 ? std::move(secure) : nullptr;
}

struct Received {
    std::string Text;
    bool HasEnded = false;  // the server ended the answer; false when the connection broke or fell silent
};

Received ReadAll(BIO* bio) {
    Received received;
    char part[16384];
    int count = 0;
    // Errors left on this thread by earlier calls would otherwise make the check after the loop
    // take a proper end for a broken one.
    ERR_clear_error();
    while ((count = BIO_read(bio, part, sizeof part)) > 0) {
        received.Text.append(part, size_t(count));
        if (received.Text.size() > kLongestAnswer) return {};
    }
    received.HasEnded = count == 0 && ERR_peek_error() == 0;
    return received;
}

// The value of a header field; nothing when the field is missing.
std::optional<std::string_view> FindField(std::string_view head, std::string_view name) {
    for (size_t end = head.find("\r\n"); end != head.npos; end = head.find("\r\n", end + 2)) {
        std::string_view line = head.substr(end + 2);
        line = line.substr(0, line.find("\r\n"));
        size_t colon = std::min(line.find(':'), line.size());
        if (EqualsIgnoringCase(line.substr(0, colon), name))
            return Trim(line.substr(std::min(colon + 1, line.size())));
    }
    return std::nullopt;
}

// An incomplete answer counts as no answer.
HttpAnswer Understand(const Received& received) {
    std::string_view text = received.Text;
    size_t code = text.find(' '), end = text.find("\r\n\r\n");
    if (!text.starts_with("HTTP/") || code == text.npos || end == text.npos) return {};
    std::string_view head = text.substr(0, end), body = text.substr(end + 4);
    if (FindField(head, "Transfer-Encoding")) return {};  // chunked, which was not requested
    if (auto told = FindField(head, "Content-Length")) {
        // If 5 bytes are announced, 3 received ones are refused as incomplete, while 8 are cut to
        // 5.
        auto length = eng::ParseNumber<size_t>(*told);
        if (!length || *length > body.size()) return {};
        body = body.substr(0, *length);
    } else if (!received.HasEnded) {
        // With no length given, only a proper end of the stream proves that the body is whole.
        return {};
    }
    HttpAnswer answer;
    // "HTTP/1.1 404 Not Found" gives 404; text that is no number leaves Code at 0, which means no
    // answer.
    std::from_chars(text.data() + code + 1, text.data() + end, answer.Code);
    answer.Body = body;
    return answer;
}

HttpAnswer Get(const std::string& text, std::chrono::milliseconds patience) try {
    Address address;
    if (!Parse(text, address)) return {};
    std::unique_ptr<SSL_CTX, ContextDeleter> context(SSL_CTX_new(TLS_client_method()));
    if (!context || !SSL_CTX_set_default_verify_paths(context.get())) return {};
    SSL_CTX_set_verify(context.get(), SSL_VERIFY_PEER, nullptr);
    std::string host = address.Host;
    std::erase_if(host, [](char c) { return c == '[' || c == ']'; });  // brackets around an IPv6 address
    Connection connection(host, address.Port, SOCK_STREAM, patience);
    // BIO_NOCLOSE leaves the socket to connection, which is declared earlier and so outlives the
    // stream.
    Stream stream(BIO_new_socket(connection.Socket, BIO_NOCLOSE));
    if (address.IsSecure) stream = Secure(std::move(stream), host, context.get());
    if (!stream) return {};
    // HTTP/1.0 keeps servers from sending chunks, which Understand refuses, and closing the
    // connection ends the loop in ReadAll.
    std::string request = "GET " + address.Path + " HTTP/1.0\r\nHost: " + address.Host +
                          "\r\nAccept: */*\r\nConnection: close\r\n\r\n";
    if (BIO_write(stream.get(), request.data(), int(request.size())) != int(request.size())) return {};
    return Understand(ReadAll(stream.get()));
} catch (const std::runtime_error&) {  // the server can't be reached
    return {};
}

}  // namespace

void HttpGet(std::string address, std::function<void(HttpAnswer)> done, std::chrono::milliseconds patience) {
    LaterFromThread([address = std::move(address), patience] { return Get(address, patience); },
                    std::move(done));
}

}  // namespace platform
