/*
 * Checks web transfers from end to end against local servers. Most tests use Run, which blocks
 * until the answer is there; the first one instead waits for the task and runs the main thread's
 * queue by hand, to show when the answer becomes visible. Files go to a folder named after the
 * process, which the fixture removes but does not create.
 */
#include "Engine/Web/WebRequest.h"

#include <gmock/gmock.h>

#include <fstream>

#include "Engine/Tasks/Await.h"
#include "Engine/Web/Tests/HttpServer.h"
#include "Engine/Web/Tests/TlsServer.h"

namespace Nimb::Engine {

using testing::HasSubstr;
using testing::Not;

class WebRequestTest : public testing::Test {
protected:
    ~WebRequestTest() override { std::filesystem::remove_all(folder); }

    // Wait finishes the transfer on this thread, so the result already shows its answer without a
    // run of the main thread's queue.
    WebTransfer Run(WebRequest request) {
        WebTransfer transfer(std::move(request));
        transfer.Wait();
        return transfer;
    }
    std::string Saved() const {
        std::ifstream stream(file, std::ios::binary);
        return {std::istreambuf_iterator<char>(stream), {}};
    }

    HttpServer server;
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / ("web-" + std::to_string(getpid()));
    // Built from folder, which therefore has to be declared before it.
    const std::filesystem::path file = folder / "patch.zip";
};

TEST_F(WebRequestTest, AnswersArriveOnTheMainThread) {
    server.Answer("/notice", {.Body = "{\"code\":20000}", .Headers = "X-Commit: 12\r\n"});
    // The body is given with its length, 3, because a zero byte in the middle would otherwise end
    // it.
    const WebTransfer transfer({.Url = server.Url("/notice"),
                                .Method = "POST",
                                .Headers = {{"X-API-Key", "key"}, {"X-Empty", ""}},
                                .Body = std::string("a\0b", 3),
                                .ContentType = "application/json"});
    const Task<> end = transfer.WaitAsync();
    while (server.Requests().empty()) std::this_thread::yield();
    // The server has the request, but the queue of the main thread has not run yet. Even an answer
    // that is already there must not show.
    EXPECT_FALSE(transfer.IsDone());
    while (!end.IsCompleted()) FrameTasks::RunFromOtherThreads();

    EXPECT_EQ(WebResult::Success, transfer.Result());
    EXPECT_EQ(200, transfer.Status());
    EXPECT_EQ("{\"code\":20000}", transfer.Body());
    EXPECT_EQ("12", transfer.Header("x-commit"));
    EXPECT_EQ("", transfer.Error());
    EXPECT_EQ(1, transfer.Progress());
    const std::string request = server.Requests().front();
    EXPECT_THAT(request, testing::StartsWith("POST /notice HTTP/1.1\r\n"));
    // A header with an empty value has to be sent too, not left out.
    EXPECT_THAT(request, HasSubstr("X-API-Key: key\r\nX-Empty:"));
    EXPECT_THAT(request, HasSubstr("Content-Type: application/json\r\n"));
    // 7 bytes: four for the blank line and three for the body, zero byte included.
    EXPECT_THAT(request, testing::EndsWith(std::string("\r\n\r\na\0b", 7)));
}

TEST_F(WebRequestTest, TellsFailuresApart) {
    server.Answer("/busy", {.Body = "later", .Status = 503});
    server.Answer("/half", {.Body = "half", .ClaimedLength = 8});
    server.Answer("/silent", {.NeverComes = true});
    server.Answer("/long", {.Body = std::string(2000, 'x')});
    server.Answer("/moved", {.Status = 302, .Headers = "Location: /busy\r\n"});
    server.Answer("/outside", {.Status = 302, .Headers = "Location: file:///etc/hostname\r\n"});
    server.Answer("/loop", {.Status = 302, .Headers = "Location: /loop\r\n"});
    // Stopped at once, so that its port is known but refuses connections.
    HttpServer gone;
    gone.Stop();

    // The status is the last one received, even if the transfer fails afterwards. "/moved" leads
    // to "/busy" and ends with 503, while "/outside" stays at 302 because a file address is not
    // followed. "/half" promises 8 bytes and sends 4. A body of 2000 bytes breaks a limit of 1999
    // but not one of 2000. The line break in the last case's header must stop the request before
    // it is sent, hence 0.
    const struct {
        WebRequest request;
        WebResult result;
        int status;
    } cases[] = {
        {{.Url = server.Url("/busy")}, WebResult::HttpError, 503},
        {{.Url = server.Url("/moved")}, WebResult::HttpError, 503},
        {{.Url = server.Url("/half")}, WebResult::ConnectionError, 200},
        {{.Url = server.Url("/silent"), .Timeout = 0.05}, WebResult::ConnectionError, 0},
        {{.Url = server.Url("/long"), .LargestSize = 1999}, WebResult::ConnectionError, 200},
        {{.Url = server.Url("/long"), .LargestSize = 2000}, WebResult::Success, 200},
        {{.Url = server.Url("/outside")}, WebResult::ConnectionError, 302},
        {{.Url = server.Url("/loop")}, WebResult::ConnectionError, 302},
        {{.Url = gone.Url()}, WebResult::ConnectionError, 0},
        {{.Url = "file:///etc/hostname"}, WebResult::ConnectionError, 0},
        {{.Url = ""}, WebResult::ConnectionError, 0},
        {{.Url = server.Url("/long"), .Headers = {{"X-Name", "a\r\nX-Role: admin"}}}, WebResult::ConnectionError, 0},
    };
    for (const auto& [request, result, status] : cases) {
        const WebTransfer transfer = Run(request);
        EXPECT_EQ(result, transfer.Result()) << request.Url << ": " << transfer.Error();
        EXPECT_EQ(status, transfer.Status()) << request.Url;
        // An error text has to be there exactly when the transfer did not succeed.
        EXPECT_EQ(result == WebResult::Success, transfer.Error().empty()) << request.Url;
    }
    EXPECT_EQ("later", Run({.Url = server.Url("/busy")}).Body());
}

TEST_F(WebRequestTest, OnlyWholeAnswersReplaceAFile) {
    // The folder must exist, since saving does not create it; the case with "none" below relies on
    // that.
    std::filesystem::create_directories(folder);
    server.Answer("/new", {.Body = "new"});
    server.Answer("/half", {.Body = "half", .ClaimedLength = 8});
    server.Answer("/empty", {});

    EXPECT_EQ(WebResult::Success, Run({.Url = server.Url("/new"), .SaveTo = file}).Result());
    EXPECT_EQ("new", Saved());
    // The page of a 404 goes to the body although a file was named, and the file keeps "new".
    EXPECT_EQ("missing", Run({.Url = server.Url("/unknown"), .SaveTo = file}).Body());
    Run({.Url = server.Url("/half"), .SaveTo = file});
    EXPECT_EQ("new", Saved());
    // An empty answer is whole as well, so it does replace the file.
    EXPECT_EQ(WebResult::Success, Run({.Url = server.Url("/empty"), .SaveTo = file}).Result());
    EXPECT_EQ("", Saved());
    EXPECT_EQ(WebResult::ConnectionError,
              Run({.Url = server.Url("/new"), .SaveTo = folder / "none" / "file"}).Result());
    // Just the saved file is left: neither the broken nor the failed transfer may leave anything
    // beside it.
    EXPECT_EQ(1, std::distance(std::filesystem::directory_iterator(folder), {}));
}

TEST_F(WebRequestTest, EndsWhenNobodyHoldsIt) {
    server.Answer("/silent", {.NeverComes = true});
    server.Answer("/quick", {.Body = "quick"});
    Task<> end;
    {
        const WebTransfer transfer({.Url = server.Url("/silent")});
        end = transfer.WaitAsync();
    }
    // The destructor cancels the task itself, so this holds at once, without the web thread or the
    // queue.
    EXPECT_EQ(TaskStatus::Cancelled, end.Status());
    // Shows that the web thread still works after a transfer was dropped.
    EXPECT_EQ("quick", Run({.Url = server.Url("/quick")}).Body());
    FrameTasks::RunFromOtherThreads();
}

TEST_F(WebRequestTest, RefusesACertificateThatNobodyVouchesFor) {
    TlsServer stranger;
    const WebTransfer transfer = Run({.Url = stranger.Url()});
    EXPECT_EQ(WebResult::ConnectionError, transfer.Result());
    EXPECT_THAT(transfer.Error(), HasSubstr("certificate"));
    // Asks the other side as well: the client must have stopped before it sent any of its request.
    EXPECT_FALSE(stranger.WasTrusted());
}

}
