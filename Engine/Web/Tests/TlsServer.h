/*
 * Runs a TLS server on a loopback port that shows a certificate signed by itself, and finds out
 * whether the client goes on regardless. Its thread accepts one connection, tries the handshake
 * and ends. A client has to connect once, because both WasTrusted and the destructor wait for that
 * thread. The wait also makes the result readable without a lock.
 */
#pragma once

#include <arpa/inet.h>
#include <openssl/ssl.h>
#include <sys/socket.h>
#include <unistd.h>

#include <memory>
#include <string>
#include <thread>

namespace Nimb::Engine {

// Serves one connection with a certificate of its own making.
class TlsServer {
public:
    TlsServer() : _context(SSL_CTX_new(TLS_server_method())), _socket(socket(AF_INET, SOCK_STREAM, 0)) {
        UseOwnCertificate();
        sockaddr_in address{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        socklen_t size = sizeof address;
        bind(_socket, reinterpret_cast<sockaddr*>(&address), size);
        getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
        listen(_socket, 1);
        _port = ntohs(address.sin_port);
        _thread = std::thread([this] { Serve(); });
    }
    ~TlsServer() {
        Join();
        close(_socket);
        SSL_CTX_free(_context);
    }

    std::string Url() const { return "https://127.0.0.1:" + std::to_string(_port) + "/"; }
    // After the transfer has ended.
    bool WasTrusted() {
        Join();
        return _wasTrusted;
    }

private:
    void Join() {
        if (_thread.joinable()) _thread.join();
    }
    void UseOwnCertificate() {
        EVP_PKEY* key = EVP_RSA_gen(2048);
        X509* certificate = X509_new();
        // Valid from a minute ago for an hour, so that its dates are no reason to refuse it.
        X509_gmtime_adj(X509_getm_notBefore(certificate), -60);
        X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
        X509_set_pubkey(certificate, key);
        X509_NAME* name = X509_get_subject_name(certificate);
        X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("127.0.0.1"), -1,
                                   -1, 0);
        // Issuer and subject are the same and the key signs itself, so no known authority stands
        // behind it.
        X509_set_issuer_name(certificate, name);
        X509_sign(certificate, key, EVP_sha256());
        SSL_CTX_use_certificate(_context, certificate);
        SSL_CTX_use_PrivateKey(_context, key);
        // The context holds references of its own to both, so these can go.
        X509_free(certificate);
        EVP_PKEY_free(key);
    }
    void Serve() {
        const int connection = accept(_socket, nullptr, nullptr);
        SSL* tls = SSL_new(_context);
        SSL_set_fd(tls, connection);
        char byte = 0;
        // A finished handshake is not enough: a client that accepts the certificate also sends its
        // request, so one byte of it must arrive.
        _wasTrusted = SSL_accept(tls) == 1 && SSL_read(tls, &byte, 1) == 1;
        SSL_free(tls);
        close(connection);
    }

    SSL_CTX* _context;
    int _socket;
    int _port = 0;
    bool _wasTrusted = false;
    std::thread _thread;
};

}
