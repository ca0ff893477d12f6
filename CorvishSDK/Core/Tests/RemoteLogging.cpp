/*
 * Runs remote logging against a local HTTP server and checks the bodies that arrive there, from
 * the device information to a warning with quotes in it and an API trace.
 */
#include "CorvishSDK/Core/RemoteLoggingManager.h"
#include "CorvishSDK/Core/Tests/SdkTest.h"
#include "Engine/Web/Tests/HttpServer.h"

namespace Nimb::CorvishSDK {

TEST_F(SdkTest, TellsACollectorWhatItLogs) {
    HttpServer collector;
    for (const char* path : {"/init", "/client", "/api"}) collector.Answer(path, {});
    RemoteLoggingManager::Init(collector.Url(), RemoteLoggingManager::OpenSession::Kept);
    // This second address must be ignored. If it replaced the first, the collector would not
    // receive the three requests awaited below.
    RemoteLoggingManager::Init("http://127.0.0.1:1", RemoteLoggingManager::OpenSession::Kept);
    EXPECT_TRUE(WasLogged("Remote Logging is already initialized."));
    Log::Warning("a \"line\"");
    RemoteLoggingManager::LogAPITrace("Login", "begun");

    ASSERT_TRUE(StepUntil([&] { return collector.Requests().size() == 3; }));
    const std::string all = Join("\n", collector.Requests());
    EXPECT_THAT(all, HasSubstr("\", \"payload\":{\"deviceInfo\":{\"os\":\"Linux"));
    EXPECT_THAT(all, HasSubstr("\"type\":\"Warning\",\"stackTrace\":\"\",\"log\":\"a \\\"line\\\"\"}"));
    EXPECT_THAT(all, HasSubstr("\"api\":\"Login\",\"log\":\"begun \"}"));
}

}
