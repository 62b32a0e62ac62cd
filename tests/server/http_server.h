#pragma once

#include <functional>
#include <list>
#include <map>
#include <mutex>
#include <string>
#include <thread>

// As much of HTTP as the tests need: one request for each connection, on the loopback address only.
class HttpServer {
  public:
    struct Request {
        std::string Method;
        std::string Path;                            // behind the address's slash, with its query
        std::map<std::string, std::string> Headers;  // names in small letters
        std::string Body;                            // as it came
    };
    struct Response {
        int Status = 200;
        std::string Headers;  // further ones, each with its line end
        std::string Body;
        bool CutOff = false;  // hangs up after half of the body
    };
    // Called from threads of the server, several at a time.
    using Handler = std::function<Response(const Request&)>;

    explicit HttpServer(Handler handler);
    ~HttpServer();  // the handler must not wait any more

    std::string Address() const { return "http://127.0.0.1:" + std::to_string(port_) + "/"; }

  private:
    struct Connection {
        int socket;
        std::thread thread;
    };
    void Accept();
    void Serve(int socket);

    Handler handler_;
    int listener_ = -1;
    int port_ = 0;
    std::mutex lock_;
    bool closing_ = false;
    std::list<Connection> connections_;
    std::thread accepting_;
};
