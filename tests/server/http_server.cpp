/*
 * Answers HTTP on the loopback address with plain sockets. One thread accepts, and every accepted
 * connection gets a thread of its own that reads one request, calls the handler, sends the answer
 * and shuts the connection down. The list of connections and the closing flag are shared by the
 * accepting thread and the destructor, under one lock. The socket of a served connection is closed
 * in the destructor, after its thread has been joined, so its number cannot be given away while
 * that thread still uses it.
 */
#include "tests/server/http_server.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cctype>
#include <sstream>
#include <system_error>

static void Check(int result, const char* doing) {
    if (result < 0) throw std::system_error(errno, std::generic_category(), doing);
}

HttpServer::HttpServer(Handler handler) : handler_(std::move(handler)) {
    listener_ = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    Check(listener_, "test server: socket");
    const int yes = 1;
    setsockopt(listener_, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    // The system chooses a free port.
    sockaddr_in place{.sin_family = AF_INET, .sin_addr = {.s_addr = htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof place;
    Check(bind(listener_, reinterpret_cast<sockaddr*>(&place), size), "test server: bind");
    Check(listen(listener_, 64), "test server: listen");
    // The address asked for port 0, so the real port can be read only after bind.
    Check(getsockname(listener_, reinterpret_cast<sockaddr*>(&place), &size), "test server: getsockname");
    port_ = ntohs(place.sin_port);
    accepting_ = std::thread([this] { Accept(); });
}

HttpServer::~HttpServer() {
    {
        // Accept takes the same lock: a connection is either in the list and gets woken here, or
        // it finds closing_ set and is turned away.
        const std::lock_guard guard(lock_);
        closing_ = true;
        for (const Connection& connection : connections_) shutdown(connection.socket, SHUT_RDWR);
    }
    shutdown(listener_, SHUT_RDWR);
    accepting_.join();
    close(listener_);
    // With the accepting thread gone nobody else changes the list, so the lock is not needed.
    // Joining waits for handlers that are still at work.
    for (Connection& connection : connections_) {
        connection.thread.join();
        close(connection.socket);
    }
}

void HttpServer::Accept() {
    while (true) {
        const int socket = accept4(listener_, nullptr, nullptr, SOCK_CLOEXEC);
        const std::lock_guard guard(lock_);
        if (socket < 0 && !closing_) continue;
        if (closing_) {
            if (socket >= 0) close(socket);
            return;
        }
        connections_.push_back({socket, std::thread([this, socket] { Serve(socket); })});
    }
}

// ---- One connection

// Adds what has arrived; false when the other side hung up.
static bool ReadMore(int socket, std::string& text) {
    char part[65536];
    const ssize_t count = recv(socket, part, sizeof part, 0);
    if (count > 0) text.append(part, static_cast<size_t>(count));
    return count > 0;
}

static HttpServer::Request ParseHead(const std::string& head) {
    HttpServer::Request request;
    std::istringstream lines(head);
    std::string line;
    lines >> request.Method >> request.Path;
    // "GET /friends/list HTTP/1.1" gives the method "GET" and the path "friends/list".
    request.Path.erase(0, 1);
    std::getline(lines, line);
    // getline takes away the "\n" but leaves the "\r", so an empty line reads "\r".
    while (std::getline(lines, line) && line != "\r") {
        const size_t colon = line.find(':');
        if (colon == std::string::npos) continue;
        std::string name = line.substr(0, colon);
        std::ranges::transform(name, name.begin(), [](unsigned char c) { return std::tolower(c); });
        const size_t begin = std::min(line.find_first_not_of(' ', colon + 1), line.size());
        request.Headers[name] = line.substr(begin, line.find_last_not_of("\r ") + 1 - begin);
    }
    return request;
}

static void Send(int socket, const HttpServer::Response& response) {
    std::string text = "HTTP/1.1 " + std::to_string(response.Status) + " Answer\r\nConnection: close\r\n" +
                       response.Headers + "Content-Length: " + std::to_string(response.Body.size()) +
                       "\r\n\r\n";
    // Content-Length names the whole body even when it is cut off: of 10 bytes 5 are sent, and the
    // client can tell that some are missing.
    text += response.CutOff ? response.Body.substr(0, response.Body.size() / 2) : response.Body;
    for (size_t sent = 0; sent < text.size();) {
        // send may take less than it was given, hence the loop. Without MSG_NOSIGNAL a client that
        // hung up would end the process with SIGPIPE.
        const ssize_t count = send(socket, text.data() + sent, text.size() - sent, MSG_NOSIGNAL);
        if (count <= 0) return;
        sent += static_cast<size_t>(count);
    }
}

void HttpServer::Serve(int socket) {
    std::string text;
    size_t end;
    while ((end = text.find("\r\n\r\n")) == std::string::npos)
        if (!ReadMore(socket, text)) return;
    // The two further characters keep the line end of the last header. What arrived behind the
    // empty line is already the beginning of the body.
    Request request = ParseHead(text.substr(0, end + 2));
    request.Body = text.substr(end + 4);
    const auto length = request.Headers.find("content-length");
    const size_t size = length == request.Headers.end() ? 0 : std::stoul(length->second);
    while (request.Body.size() < size)
        if (!ReadMore(socket, request.Body)) return;
    Send(socket, handler_(request));
    shutdown(socket, SHUT_RDWR);
}
