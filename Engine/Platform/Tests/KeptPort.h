#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

namespace Nimb::Engine {

// A free one, for servers that come and go. The system gives it to nobody else until the end.
class KeptPort {
public:
    KeptPort() : _socket(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
        // Otherwise no server could listen beside it.
        const int yes = 1;
        setsockopt(_socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
        sockaddr_in address{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        socklen_t size = sizeof address;
        bind(_socket, reinterpret_cast<sockaddr*>(&address), size);
        getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
        _number = ntohs(address.sin_port);
    }
    KeptPort(const KeptPort&) = delete;
    KeptPort& operator=(const KeptPort&) = delete;
    ~KeptPort() { close(_socket); }

    int Number() const { return _number; }

private:
    const int _socket;
    int _number = 0;
};

}
