/*
 * Runs an HTTP server on this machine's own address that answers a game's requests for accounts,
 * the store, downloads and notices, takes its log, and can be steered under /control/. The
 * constructor only binds the port; Start adds the routes and then listens on a thread of its own,
 * which Stop ends. A request first passes the handler of AddFaults, which may answer in place of
 * the route. Among routes, the first one added that fits wins, so their order matters. State
 * counts the open /control/stay connections, from which IsAbandoned tells whether anybody is left.
 */
#include "Server/Accounts/WebService.h"

#include <fmt/format.h>
#include <httplib.h>

#include <atomic>
#include <fstream>
#include <sstream>
#include <thread>

#include "Engine/Assets/AssetHash.h"
#include "Engine/Core/Base64.h"
#include "Engine/Core/DateTime.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/JsonWriter.h"
#include "Server/Accounts/AccountService.h"
#include "Server/Accounts/EventLog.h"
#include "Server/Accounts/FaultTable.h"
#include "Server/Accounts/WordFilter.h"
#include "Server/Content/PatchData.h"
#include "Server/Payments/TestStore.h"
#include "Server/Players/Announcements.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server {

namespace {

constexpr const char* json = "application/json";
constexpr const char* success = R"({"code":20000,"notices":[]})";
// Each game holds one connection open all the time, and others for a while.
constexpr std::size_t threads = 32;
// 8 << 20 is 8,388,608 bytes. The library itself refuses a longer body, before a route sees it.
constexpr std::size_t largestRequest = 8 << 20;
// Within which the first game comes.
constexpr std::chrono::seconds longestWait(30);

// Numbers that are not given keep their defaults, and text that is no number becomes 0. An unknown
// or missing kind gives None, which still waits for its delay: "path=/v3/login&delay=2000" makes
// the next login two seconds slower but otherwise normal.
Fault FaultOf(const httplib::Request& request) {
    const auto number = [&](const char* name, int otherwise) {
        return request.has_param(name) ? std::atoi(request.get_param_value(name).c_str()) : otherwise;
    };
    const std::string kind = request.get_param_value("kind");
    Fault fault;
    fault.Path = request.get_param_value("path");
    fault.Kind = kind == "refused"   ? FaultKind::Refused
                 : kind == "lost"    ? FaultKind::Lost
                 : kind == "garbled" ? FaultKind::Garbled
                                     : FaultKind::None;
    fault.Delay = std::chrono::milliseconds(number("delay", 0));
    fault.Status = number("status", fault.Status);
    fault.Error = request.get_param_value("error");
    fault.Times = number("times", 1);
    return fault;
}

PlayerStart StartOf(const std::string& name) {
    if (name == "nothing") return PlayerStart::EmptyLand;
    if (name == "village") return PlayerStart::Village;
    // Ends up in the exception handler of AddFaults, so the game gets a 400.
    throw ArgumentException("Nobody can start with \"" + name + "\".");
}

// What a game says of itself in the heads of its requests.
std::string TextOf(const httplib::Request& request, const char* head) {
    const auto bytes = Base64::Decode(request.get_header_value(head));
    return {bytes.begin(), bytes.end()};
}

// Browsers name the page that sends something. Any page that the player reads could throw him out of his game, also if
// the name of its host leads to this machine.
bool IsFromOtherPage(const httplib::Request& request, int port) {
    // A request without an Origin passes, as programs that are no browsers send none. The port
    // belongs to the comparison, so a page from another server on this machine counts as another
    // page too.
    const std::string page = request.get_header_value("Origin");
    return !page.empty() && page != fmt::format("http://127.0.0.1:{}", port) &&
           page != fmt::format("http://localhost:{}", port);
}

// Reads the file anew for each call, so that changed pages show without a restart. A file that
// cannot be opened gives an empty text, not an exception.
std::string ReadPage(const std::filesystem::path& file) {
    std::ostringstream text;
    text << std::ifstream(file).rdbuf();
    return text.str();
}

std::string Counts(const std::map<std::string, int>& counts) {
    JsonWriter writer(JsonLayout::Indented);
    writer.WriteObject([&] {
        for (const auto& [name, count] : counts) {
            writer.WriteKey(name);
            writer.WriteInteger(count);
        }
    });
    return writer.TakeText();
}

}

// Port and Start are set before the listening thread begins, so they can be plain values. The
// atomic ones change while requests are running, and are read by other threads.
struct WebService::State {
    httplib::Server Http;
    int Port = 0;
    std::thread Thread = {};
    std::atomic<int> Staying = 0;
    // Never goes back to false, so the long wait for a first game applies only once.
    std::atomic<bool> HadGuests = false;
    std::chrono::steady_clock::time_point Start;
    std::atomic<bool> Stopping = false;
    // Zero while there is no maintenance.
    std::atomic<std::int64_t> MaintenanceEndSeconds = 0;

    void AddAdvice(const std::filesystem::path& pages);
    void AddNotices(const std::filesystem::path& pages, const std::string& pagesAddress);
    void AddAccounts(const WebContent& content);
    void AddStore(TestStore& store);
    void AddDownloads(const PatchData& patch);
    void AddWorks(PlayerStore& players);
    void AddControl(const WebContent& content);
    void AddFaults(FaultTable& faults);
    void Stay(httplib::Response& response);
};

WebService::WebService(int port, int favorite) : _state(new State) {
    httplib::Server& http = _state->Http;
    // The library takes ownership of the pool. A connection keeps its thread as long as it is
    // open, so each staying game takes one of them away from all other requests.
    http.new_task_queue = [] { return new httplib::ThreadPool(threads); };
    http.set_payload_max_length(largestRequest);
    // Its end would wait five seconds for what a game might still ask on an open connection.
    http.set_keep_alive_max_count(1);
    // Otherwise a second server would silently share the port.
    http.set_socket_options([](socket_t socket) {
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    // With port 0 and favorite 7000, 7000 is tried first and then any free port. With port 8000,
    // the favorite is ignored, and a failure leaves Port at 0.
    const int wish = port == 0 ? favorite : port;
    if (wish != 0 && http.bind_to_port("127.0.0.1", wish)) {
        _state->Port = wish;
    } else if (port == 0) {
        _state->Port = http.bind_to_any_port("127.0.0.1");
    }
    // Covers both failures: a wish that was not granted leaves 0, and bind_to_any_port gives a
    // negative number.
    if (_state->Port <= 0) throw IoException(fmt::format("Port {} is taken.", port));
}

WebService::~WebService() { Stop(); }

void WebService::Stop() {
    // Has to come first. Listening ends only when the pool's threads are done, and those of
    // staying games leave their loop only when they see this flag.
    _state->Stopping = true;
    _state->Http.stop();
    // The thread exists only after Start and can be joined once, so the check allows Stop without
    // Start, and the destructor after an earlier Stop. After the join no handler runs any more.
    if (_state->Thread.joinable()) _state->Thread.join();
}

int WebService::Port() const { return _state->Port; }
std::string WebService::Address() const { return fmt::format("http://127.0.0.1:{}", Port()); }
// A game that ended at once never came.
bool WebService::IsAbandoned() const {
    // Ten seconds after Start without a guest, a game is still expected; after 31 seconds the
    // server counts as abandoned. Once a game has come, it is abandoned as soon as Staying is
    // zero. HadGuests is read before Staying, which fits the order in which Stay sets them.
    const bool isExpected = !_state->HadGuests && std::chrono::steady_clock::now() < _state->Start + longestWait;
    return _state->Staying == 0 && !isExpected;
}

void WebService::Start(const WebContent& content) {
    _state->AddFaults(content.Faults);
    // Has to come before AddAccounts, whose route for "/v3/.*" would otherwise take "/v3/notice"
    // first. Without notices that route answers instead, with an empty list of them.
    if (content.HasNotices) _state->AddNotices(content.Pages, Address() + "/pages");
    _state->AddAccounts(content);
    _state->AddAdvice(content.Pages);
    _state->AddStore(content.Store);
    _state->AddDownloads(content.Patch);
    _state->AddWorks(content.Players);
    _state->AddControl(content);
    _state->Http.set_mount_point("/pages", content.Pages.string());
    // On a slow disk, what comes before may have taken longer than games need to come.
    _state->Start = std::chrono::steady_clock::now();
    // Listening blocks until Stop, hence the thread. The loop below waits until it really runs,
    // since stopping the library's server before that would do nothing, and the join in Stop would
    // never end.
    _state->Thread = std::thread([this] { _state->Http.listen_after_bind(); });
    while (!_state->Http.is_running()) std::this_thread::yield();
}

void WebService::State::AddAccounts(const WebContent& content) {
    AccountService& accounts = content.Accounts;
    const Addresses addresses{fmt::format("http://127.0.0.1:{}", Port), fmt::format("127.0.0.1:{}", content.GamePort)};
    // Makes a handler of a function that turns a request's body into the JSON of the answer. The
    // function is copied into the handler, which outlives this call.
    const auto answer = [](auto make) {
        return [make](const httplib::Request& request, httplib::Response& response) {
            response.set_content(make(request.body), json);
        };
    };
    // The addresses are copied, since they are local. The end of the maintenance is read through
    // this for each request, so a change shows at once.
    Http.Get("/v3/metadata", answer([this, addresses](const auto&) {
                 return AccountService::Metadata(addresses, MaintenanceEndSeconds);
             }));
    Http.Post("/v3/login", answer([&accounts](const auto& body) { return accounts.Login(body); }));
    Http.Post("/v3/login/refresh", answer([&accounts](const auto& body) { return accounts.Refresh(body); }));
    Http.Post("/v3/refresh", answer([&accounts](const auto& body) { return accounts.Refresh(body); }));
    Http.Post("/ingame/login", answer([&accounts](const auto& body) { return accounts.LoginByEmail(body); }));
    Http.Post("/ingame/join", answer([&accounts](const auto& body) { return accounts.Join(body); }));
    Http.Post("/ingame/delete", answer([&accounts](const auto& body) { return accounts.Delete(body); }));
    for (const auto& [path, file] :
         {std::pair("/ingame/auth/.*", "Account.html"), std::pair("/ingame/notices/.*", "Notices.html"),
          std::pair("/open/.*", "Open.html")}) {
        Http.Get(path, [page = content.Pages / file](const auto&, httplib::Response& response) {
            response.set_content(ReadPage(page), "text/html; charset=utf-8");
        });
    }
    // Stands after the other posts below /v3/, because it would take theirs if it came first.
    // Whatever is left gets a plain success.
    Http.Post("/v3/.*", answer([](const auto&) { return std::string(success); }));
    Http.Post("/filter/chat", answer([&words = content.Words](const auto& body) { return words.Answer(body); }));
    Http.Post("/v1/log/client",
              [&events = content.Events](const httplib::Request& request, httplib::Response& response) {
                  // The body is copied here, since Add overwrites its packet while decrypting. The
                  // header brings the nonce for that, in Base64.
                  events.Add(request.body, request.get_header_value("X-Pineapple"));
                  response.set_content("{}", json);
              });
}

// What the settings lead to. Rules of the game are only asked for in Korean.
void WebService::State::AddAdvice(const std::filesystem::path& pages) {
    for (const auto& [path, page] :
         {std::pair("/help/([^/]*)/lumaret", "Help"), std::pair("/policy/([^/]*)/terms-of-service", "Terms"),
          std::pair("/policy/([^/]*)/privacy", "Privacy"), std::pair("/policy/([^/]*)/parental-guide", "Parents"),
          std::pair("/policy/(ko)/operation", "Rules")}) {
        // The first group of the path is the language, and whatever is not "ko" gets English:
        // "/help/de/lumaret" reads "Help.en.html". As the rules have only "ko" in their pattern,
        // "/policy/en/operation" fits no route here.
        Http.Get(path, [file = (pages / page).string()](const httplib::Request& request, httplib::Response& response) {
            const bool isKorean = request.matches[1] == "ko";
            response.set_content(ReadPage(file + (isKorean ? ".ko.html" : ".en.html")), "text/html; charset=utf-8");
        });
    }
}

// Their pictures lie beside the texts.
void WebService::State::AddNotices(const std::filesystem::path& pages, const std::string& pagesAddress) {
    // Everything is captured by value, as the address comes from a temporary string in Start that
    // is gone when the first request arrives.
    Http.Post("/v3/notice", [=](const httplib::Request& request, httplib::Response& response) {
        const bool isKorean = TextOf(request, "X-LocaleOnGame") == "ko";
        const std::string notices = ReadPage(pages / (isKorean ? "Notices.ko.json" : "Notices.en.json"));
        response.set_content(Replace(notices, "{pages}", pagesAddress), json);
    });
}

void WebService::State::AddStore(TestStore& store) {
    const auto add = [&](const char* path, std::string (TestStore::*answer)(std::string_view request)) {
        Http.Post(path, [&store, answer](const httplib::Request& request, httplib::Response& response) {
            response.set_content((store.*answer)(request.body), json);
        });
    };
    add("/store/list", &TestStore::List);
    add("/store/open", &TestStore::Open);
    add("/store/pay", &TestStore::Pay);
    add("/store/consume", &TestStore::Consume);
    add("/store/acknowledge", &TestStore::Acknowledge);
    Http.Post("/control/store", [&store](const httplib::Request& request, httplib::Response& response) {
        if (request.has_param("outcome")) store.SetOutcome(request.get_param_value("outcome"));
        // Only the presence of "paid" counts, so "paid=0" settles them too. When both are given,
        // the outcome is set first.
        if (request.has_param("paid")) store.SettleLatePayments();
        response.set_content("{}", json);
    });
}

void WebService::State::AddDownloads(const PatchData& patch) {
    // All assets come with the game.
    constexpr const char* manifest = R"({"assets": []})";
    Http.Get("/asset/files/manifest.json",
             [](const auto&, httplib::Response& response) { response.set_content(manifest, json); });
    // Computed from the same text that the manifest's route sends, so the two cannot differ.
    Http.Get("/asset/files/manifest.hash",
             [](const auto&, httplib::Response& response) { response.set_content(HashOf(manifest), "text/plain"); });
    Http.Get("/data/index/catalog.txt", [&patch](const auto&, httplib::Response& response) {
        response.set_content(patch.Version + ".zip\n", "text/plain");
    });
    // The rest of the path, slashes included, is one key into the patch's files.
    Http.Get("/data/files/(.*)", [&patch](const httplib::Request& request, httplib::Response& response) {
        const auto file = patch.Files.find(request.matches[1].str());
        if (file == patch.Files.end()) {
            response.status = 404;
        } else {
            response.set_content(file->second, "application/octet-stream");
        }
    });
}

// Pictures and play maps. Players send whatever they like, so browsers must not take it for a page.
void WebService::State::AddWorks(PlayerStore& players) {
    const auto answer = [&players](auto find, const char* type) {
        return [&players, find, type](const httplib::Request& request, httplib::Response& response) {
            // An empty work means that there is none, so the finders need no other sign for it.
            const std::string work = (players.*find)(request.matches[1].str());
            if (work.empty()) response.status = 404;
            response.set_header("X-Content-Type-Options", "nosniff");
            response.set_content(work, type);
        };
    };
    // The pattern has to fit the whole path, so only small hexadecimal digits and hyphens reach
    // the store.
    Http.Get("/pictures/([0-9a-f-]+)", answer(&PlayerStore::Picture, "image/png"));
    Http.Get("/maps/([0-9a-f-]+)", answer(&PlayerStore::PlayMapFile, "application/octet-stream"));
}

void WebService::State::AddControl(const WebContent& content) {
    // The handlers refer to what the members of content refer to, and copy the rest, such as the
    // clock. So content itself may end after Start.
    FaultTable& faults = content.Faults;
    GameCalls& calls = content.Calls;
    Http.Post("/control/stay",
              [this, &start = content.Start](const httplib::Request& request, httplib::Response& response) {
                  // Comes before Stay, so that a wrong name throws before the game is counted as a
                  // guest.
                  if (request.has_param("start")) start = StartOf(request.get_param_value("start"));
                  Stay(response);
              });
    Http.Get("/control/unanswered", [&calls](const auto&, httplib::Response& response) {
        response.set_content(Counts(calls.UnansweredRpcs()), json);
    });
    Http.Get("/control/events", [&events = content.Events](const auto&, httplib::Response& response) {
        response.set_content(Counts(events.Counts()), json);
    });
    Http.Post("/control/faults", [&faults](const httplib::Request& request, httplib::Response& response) {
        faults.Add(FaultOf(request));
        response.set_content("{}", json);
    });
    Http.Post("/control/maintenance", [this, &calls](const httplib::Request& request, httplib::Response& response) {
        // A missing or unreadable number counts as 0, which ends the maintenance.
        const std::int64_t minutes = ParseInt(request.get_param_value("minutes")).value_or(0);
        // Whole seconds: at 90,500 milliseconds, five minutes give 90 + 300 = 390. The calls are
        // told the same yes or no in the next line, so that metadata and rpcs agree.
        MaintenanceEndSeconds = minutes > 0 ? DateTime::UtcNow().Milliseconds() / 1000 + minutes * 60 : 0;
        calls.Close(minutes > 0);
        response.set_content("{}", json);
    });
    Http.Post("/control/notice", [&players = content.Players, clock = content.Clock](const httplib::Request& request,
                                                                                     httplib::Response& response) {
        const Seconds time(ParseInt(request.get_param_value("seconds")).value_or(60));
        Announcements::Show(players, request.get_param_value("text"), clock(), time);
        response.set_content("{}", json);
    });
    Http.Delete("/control/faults", [&faults](const auto&, httplib::Response& response) {
        faults.Clear();
        response.set_content("{}", json);
    });
}

// One line each second, until the game is gone.
void WebService::State::Stay(httplib::Response& response) {
    // Counted before HadGuests is set. The other way round, IsAbandoned could see a guest that had
    // come and nobody staying, and take the server for abandoned.
    ++Staying;
    HadGuests = true;
    // The library calls the first function again and again until it returns false. The second runs
    // once when the response is over, however it ended, and so takes back the count from above.
    response.set_chunked_content_provider(
        "text/plain",
        [this](std::size_t, httplib::DataSink& sink) {
            // Writing is how a vanished game is noticed.
            if (!sink.is_writable() || !sink.write("\n", 1)) return false;
            // Ten short sleeps make up the second, so that Stop waits about a tenth of a second
            // for this thread and not a whole one.
            for (int i = 0; i < 10 && !Stopping; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(100));
            return !Stopping;
        },
        [this](bool) { --Staying; });
}

void WebService::State::AddFaults(FaultTable& faults) {
    Http.set_pre_routing_handler([this, &faults](const httplib::Request& request, httplib::Response& response) {
        if (IsFromOtherPage(request, Port)) {
            response.status = 403;
            return httplib::Server::HandlerResponse::Handled;
        }
        // Control requests never use up a fault, so faults can still be cleared when one fits
        // every path. The check for other pages stands above this and covers them too.
        if (request.path.starts_with("/control/")) return httplib::Server::HandlerResponse::Unhandled;
        const Fault fault = faults.Take(request.path);
        // Zero when no fault was found. The wait holds one of the pool's threads.
        std::this_thread::sleep_for(fault.Delay);
        if (fault.Kind == FaultKind::None) return httplib::Server::HandlerResponse::Unhandled;
        // An rpc's status is no HTTP status: the default 9 becomes 400, while 503 stays as it is.
        if (fault.Kind == FaultKind::Refused) response.status = std::max(fault.Status, 400);
        // Neither valid UTF-8 nor complete JSON, though it is announced as JSON.
        if (fault.Kind == FaultKind::Garbled) response.set_content("\xff\xff{", json);
        // The connection ends before the answer comes.
        if (fault.Kind == FaultKind::Lost) response.set_content_provider(1, json, [](auto&&...) { return false; });
        return httplib::Server::HandlerResponse::Handled;
    });
    // Handlers rely on this for bad input: they let exceptions pass, and the game gets a 400 while
    // the reason goes to the log.
    Http.set_exception_handler([](const auto&, httplib::Response& response, const std::exception_ptr& error) {
        Log::Warning("[Server] " + DescribeError(error));
        response.status = 400;
    });
}

}
