/*
 * Answers HTTP requests on a loopback port from a thread of its own. A test sets answers by path,
 * sends a transfer to the address and then reads back what was asked. The thread takes one
 * connection at a time: it reads the request, looks up the answer, sends it and closes. The mutex
 * guards the answers and the recorded requests, which both threads touch. An answer has to be set
 * before its request arrives, since an unknown path gets a 404 with the body "missing".
 */
#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace Nimb::Engine {

struct HttpAnswer {
    std::string Body;
    int Status = 200;
    // Each ends with a line break.
    std::string Headers = {};
    // Sent in place of the true one.
    int ClaimedLength = -1;
    bool NeverComes = false;
};

// Serves fixed answers to this machine alone, and keeps what it was asked.
class HttpServer {
public:
    HttpServer() : _socket(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in address{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        socklen_t size = sizeof address;
        // Port 0 lets the system choose a free one, which getsockname then tells. Listening starts
        // before the constructor returns, so a client can connect before the thread reaches
        // accept.
        bind(_socket, reinterpret_cast<sockaddr*>(&address), size);
        getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
        listen(_socket, 16);
        _port = ntohs(address.sin_port);
        _thread = std::thread([this] { Run(); });
    }
    ~HttpServer() { Stop(); }

    // From then on nobody answers at its address.
    void Stop() {
        if (!_thread.joinable()) return;
        // Makes the waiting accept fail, which ends Run. Closing comes after the join, when the
        // thread no longer uses the descriptors or _stalled.
        shutdown(_socket, SHUT_RDWR);
        _thread.join();
        for (const int connection : _stalled) close(connection);
        close(_socket);
    }

    std::string Url(const std::string& path = "") const { return "http://127.0.0.1:" + std::to_string(_port) + path; }
    void Answer(const std::string& path, HttpAnswer answer) {
        const std::lock_guard lock(_mutex);
        _answers[path] = std::move(answer);
    }
    // Whole, in the order in which they came.
    std::vector<std::string> Requests() const {
        const std::lock_guard lock(_mutex);
        return _requests;
    }

private:
    void Run() {
        for (int connection; (connection = accept(_socket, nullptr, nullptr)) >= 0;) Serve(connection);
    }

    void Serve(int connection) {
        const std::string request = Receive(connection);
        const std::size_t path = request.find(' ') + 1;
        HttpAnswer answer{.Body = "missing", .Status = 404};
        {
            const std::lock_guard lock(_mutex);
            _requests.push_back(request);
            // In "POST /notice HTTP/1.1" path is 5 and the next space is at 12, which leaves
            // "/notice".
            const auto found = _answers.find(request.substr(path, request.find(' ', path) - path));
            if (found != _answers.end()) answer = found->second;
        }
        // Left open without a byte sent until Stop, so that the client has to give up by itself.
        if (answer.NeverComes) return _stalled.push_back(connection);
        const std::size_t length = answer.ClaimedLength < 0 ? answer.Body.size() : std::size_t(answer.ClaimedLength);
        const std::string text = "HTTP/1.1 " + std::to_string(answer.Status) + " Answer\r\nConnection: close\r\n" +
                                 answer.Headers + "Content-Length: " + std::to_string(length) + "\r\n\r\n" +
                                 answer.Body;
        for (std::size_t sent = 0; sent < text.size();) {
            // May take only part of the text. MSG_NOSIGNAL makes a client that hung up an error
            // here instead of a signal that ends the program.
            const ssize_t count = send(connection, text.data() + sent, text.size() - sent, MSG_NOSIGNAL);
            if (count <= 0) break;
            sent += static_cast<std::size_t>(count);
        }
        close(connection);
    }

    static std::string Receive(int connection) {
        std::string request;
        std::size_t end = std::string::npos;
        while (end == std::string::npos || request.size() < end) {
            char buffer[4096];
            const ssize_t count = recv(connection, buffer, sizeof buffer, 0);
            if (count <= 0) break;
            request.append(buffer, static_cast<std::size_t>(count));
            const std::size_t head = request.find("\r\n\r\n");
            const std::size_t length = request.find("Content-Length: ");
            if (head == std::string::npos) continue;
            end = head + 4;
            // 16 is the length of "Content-Length: ". With the blank line at 50 and a length of 3,
            // end is 57. Without that header the request ends with its head.
            if (length < head) end += std::stoul(request.substr(length + 16));
        }
        return request;
    }

    int _socket;
    int _port = 0;
    mutable std::mutex _mutex;
    std::map<std::string, HttpAnswer> _answers;
    std::vector<std::string> _requests;
    std::vector<int> _stalled;
    std::thread _thread;
};

}
