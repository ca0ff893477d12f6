#include "Engine/Native/Web/PageBridge.h"

#include <fmt/format.h>
#include <httplib.h>

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/JsonWriter.h"

namespace Nimb::Engine {

namespace {

// The page loads it by the address behind its hash sign. Scripts of the game wait in one long request.
constexpr const char* bridgeScript = R"((() => {{
  const game = "{}";
  const listen = async () => {{
    for (;;) {{
      const answer = await fetch(game + "/scripts?page=<number>").catch(() => null);
      if (!answer || answer.status === 410) break;
      if (answer.status === 200) (0, eval)(await answer.text());
    }}
    dispatchEvent(new Event("gameclosed"));
  }};
  window.gameBridge = {{
    cookies: {},
    call: message => fetch(game + "/message", {{method: "POST", body: message}}),
  }};
  dispatchEvent(new Event("gameready"));
  listen();
}})();
)";

constexpr int gone = 410;
constexpr int noContent = 204;
constexpr int forbidden = 403;
constexpr std::size_t largestMessage = 1 << 20;

std::string OriginOf(const std::string& address) {
    const std::size_t host = address.find("://");
    return host == std::string::npos ? "" : address.substr(0, address.find_first_of("/?#", host + 3));
}

std::string CookiesAsScript(const std::string& cookies) {
    JsonWriter writer;
    writer.WriteObject([&] {
        for (const std::string& cookie : Split(cookies, ';', SplitOptions::RemoveEmpty)) {
            const std::size_t equals = cookie.find('=');
            writer.WriteKey(cookie.substr(0, equals));
            writer.WriteText(equals == std::string::npos ? "" : cookie.substr(equals + 1));
        }
    });
    return writer.TakeText();
}

}

struct PageBridge::State {
    std::string Origin, Secret, Address;
    Hear HearMessage;
    httplib::Server Http;
    std::thread Thread;
    std::mutex Mutex;
    std::condition_variable Changed;
    std::deque<std::string> Scripts;
    // How often it was loaded.
    int NewestPage = 0;
    bool IsClosed = false;

    bool IsFromPage(const httplib::Request& request) const {
        return request.get_header_value("Origin") == Origin || request.path.ends_with("/bridge.js");
    }
    // The one before may be closed and still wait, and would take away what the new one has asked for.
    std::string BeginPage(const std::string& script) {
        const std::lock_guard lock(Mutex);
        if (NewestPage++ > 0) Scripts.clear();
        Changed.notify_all();
        return Replace(script, "<number>", std::to_string(NewestPage));
    }
    void AnswerScripts(const std::string& page, httplib::Response& response) {
        constexpr auto longest = std::chrono::seconds(20);
        std::unique_lock lock(Mutex);
        const auto isOver = [&] { return IsClosed || page != std::to_string(NewestPage); };
        Changed.wait_for(lock, longest, [&] { return isOver() || !Scripts.empty(); });
        response.status = isOver() ? gone : noContent;
        if (isOver() || Scripts.empty()) return;
        response.status = 200;
        response.set_content(Scripts.front(), "text/plain; charset=utf-8");
        Scripts.pop_front();
    }
    void Serve(const std::string& script) {
        Http.set_payload_max_length(largestMessage);
        // The end must not wait for a browser that holds a connection open.
        Http.set_keep_alive_max_count(1);
        Http.set_pre_routing_handler([this](const httplib::Request& request, httplib::Response& response) {
            response.set_header("Access-Control-Allow-Origin", Origin);
            if (IsFromPage(request)) return httplib::Server::HandlerResponse::Unhandled;
            response.status = forbidden;
            return httplib::Server::HandlerResponse::Handled;
        });
        const std::string start = "/" + Secret;
        Http.Get(start + "/bridge.js", [this, script](const auto&, httplib::Response& response) {
            response.set_content(BeginPage(script), "text/javascript; charset=utf-8");
        });
        Http.Get(start + "/scripts", [this](const httplib::Request& request, httplib::Response& response) {
            AnswerScripts(request.get_param_value("page"), response);
        });
        Http.Post(start + "/message",
                  [this](const httplib::Request& request, httplib::Response&) { HearMessage(request.body); });
        Thread = std::thread([this] { Http.listen_after_bind(); });
        while (!Http.is_running()) std::this_thread::yield();
    }
};

PageBridge::PageBridge(const std::string& pageAddress, const std::string& cookies, Hear hear) : _state(new State) {
    _state->Origin = OriginOf(pageAddress);
    _state->Secret = Replace(Guid::New().ToString() + Guid::New().ToString(), "-", "");
    _state->HearMessage = std::move(hear);
    const int port = _state->Http.bind_to_any_port("127.0.0.1");
    if (port <= 0) throw IoException("No port is free for the page.");
    const std::string game = fmt::format("http://127.0.0.1:{}/{}", port, _state->Secret);
    _state->Address = pageAddress + "#game=" + game;
    _state->Serve(fmt::format(fmt::runtime(bridgeScript), game, CookiesAsScript(cookies)));
}

PageBridge::~PageBridge() {
    {
        const std::lock_guard lock(_state->Mutex);
        _state->IsClosed = true;
    }
    _state->Changed.notify_all();
    _state->Http.stop();
    _state->Thread.join();
}

const std::string& PageBridge::Address() const { return _state->Address; }

void PageBridge::Evaluate(std::string script) {
    const std::lock_guard lock(_state->Mutex);
    _state->Scripts.push_back(std::move(script));
    _state->Changed.notify_all();
}

}
