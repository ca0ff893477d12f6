/*
 * Tests the way of an event from Breadcrumb through the ring buffer and the log processor to a
 * local HTTP server, and the parts beside it: the offline file, the plugin bridge, the context and
 * the ad events. Many tests only look into the queue with TakeEvent, which works because nothing
 * empties it until Init starts the loops. Tests that do send set the address of the service
 * through ServerEndPoint, step frames with StepUntil until the work is done, and read the requests
 * back with Decipher.
 */
#include <thread>

#include "CorvishSDK/Core/Ciphers.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/QuintarelSettings.h"
#include "CorvishSDK/Core/ServerEndPoint.h"
#include "CorvishSDK/Core/Tests/SdkTest.h"
#include "CorvishSDK/Telemetry/AdEvents.h"
#include "CorvishSDK/Telemetry/Breadcrumb.h"
#include "CorvishSDK/Telemetry/LogContextQuery.h"
#include "CorvishSDK/Telemetry/LogProcessor.h"
#include "CorvishSDK/Telemetry/NativeBreadcrumb.h"
#include "CorvishSDK/Telemetry/OfflineLogs.h"
#include "Engine/Core/Base64.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Web/Tests/HttpServer.h"

namespace Nimb::CorvishSDK {

using namespace std::string_literals;

class TelemetryTest : public SdkTest {
protected:
    // What the log service makes of a request.
    static std::string Decipher(const std::string& request) {
        const std::string nonceHeader = "X-Pineapple: ";
        // The nonce begins right after the header's name and is 12 characters long, the Base64
        // form of 8 bytes. The body begins 4 characters after the start of the blank line.
        const std::size_t nonce = request.find(nonceHeader) + nonceHeader.size();
        std::string body = request.substr(request.find("\r\n\r\n") + 4);
        // Salsa20 combines the text with a key stream by exclusive or, so applying it again with
        // the same key and nonce gives the plain text back.
        Salsa20::Apply({reinterpret_cast<std::uint8_t*>(body.data()), body.size()},
                       FromHex(QuintarelSettings::Load().Keys().LogKey), Base64::Decode(request.substr(nonce, 12)));
        return Gzip::Decompress(body, 1 << 20);
    }
    static std::size_t Count(const std::string& text, const std::string& part) {
        std::size_t count = 0;
        for (std::size_t at = text.find(part); at != std::string::npos; at = text.find(part, at + 1)) ++count;
        return count;
    }
    static std::string TakeEvent() {
        const auto event = LogProcessor::Queue().TryDequeue();
        std::string text;
        if (event) (*event)->SerializeToJson(text);
        // Empty when no event waits, so an expectation on the text fails instead of the test
        // crashing.
        return text;
    }
};

TEST(RingBufferTest, HandsAllItemsOverInOrder) {
    RingBuffer<int> small(3);
    // The capacity is rounded up to a power of two, here from 3 to 4, because slots are found by
    // masking the running number.
    EXPECT_EQ(4, small.Capacity());
    for (int i = 0; i < 4; ++i) EXPECT_TRUE(small.TryEnqueue(i));
    EXPECT_FALSE(small.TryEnqueue(4));
    EXPECT_EQ(0, small.TryDequeue());
    // Taking one item frees its slot. This is the fifth item, and 5 & 3 is 1, the slot that the
    // first one had.
    EXPECT_TRUE(small.TryEnqueue(4));

    // A million items go round the 4096 slots about 244 times, so both threads meet the full and
    // the empty queue. Mismatches are summed up to keep the loop free of a million expectations.
    RingBuffer<int> buffer(4096);
    std::thread producer([&] {
        for (int i = 0; i < 1'000'000; ++i) buffer.Enqueue(i);
    });
    int wrong = 0;
    for (int i = 0; i < 1'000'000; ++i) wrong += buffer.Dequeue() != i;
    producer.join();
    EXPECT_EQ(0, wrong);
    EXPECT_EQ(std::nullopt, buffer.TryDequeue());
}

TEST_F(TelemetryTest, WritesEventsAsTheLogServiceReadsThem) {
    Breadcrumb::Track("m1", "shopOpened", {{"shop", "cake \"1\""}, {"count", 2}}, {.UserRequestAction = "tap"});
    const std::string track = TakeEvent();
    EXPECT_THAT(track,
                testing::MatchesRegex(
                    "\\{\"logType\": \"analytics\", \"level\": \"info\", \"source\": \"client\", \"semiDeviceId\": .*, "
                    "\"type\": \"track\", \"messageId\": \"[-0-9a-f]{36}\", \"requestId\": \"[-0-9a-f]{36}\", "
                    "\"timestamp\": \"[-0-9]{10}T[0-9:.]{12}[-+][0-9:]{5}\", \"context\": \\{.*\\}, "
                    "\"appContext\": \\{\\}, \"csContext\": \\{\\}, \"anonymousId\": .*, \"mid\": \"m1\", .*"
                    "\"version\": \"1\", \"userRequestAction\": \"tap\", \"event\": \"shopOpened\", "
                    "\"properties\": \\{.*\\}\\}"));
    // The field called "message" gives way to the message itself, so "replaced" must not show up
    // in the line.
    Breadcrumb::LogError("lost", {{"message", "replaced"}, {"code", 7}});
    const std::string line = TakeEvent();
    EXPECT_THAT(line, HasSubstr("\"logType\": \"client\", \"level\": \"error\""));
    EXPECT_THAT(line, testing::Not(HasSubstr("requestId")));
    EXPECT_THAT(line, testing::Not(HasSubstr("replaced")));
}

// Reports as a plugin of the device does.
struct TalkingPlugin : NativeObject {
    TalkingPlugin() { Method("initialize", &TalkingPlugin::Initialize); }
    void Initialize(const NativeReference& listener) {
        // The nested list, the object in it and the null take the reader through its recursive
        // branches.
        Native::CallBack(listener, "corvishTrack",
                         {"7"s, "charged"s, R"({"level":[1,{"full":true}],"none":null})"s, ""s, "plug"s});
        // This text cannot be parsed, so the line must still arrive, with the message as its only
        // field.
        Native::CallBack(listener, "corvishLogError", {"hot"s, "no JSON"s});
    }
};

TEST_F(TelemetryTest, SendsWhatPluginsReport) {
    Native::Register("test.TalkingPlugin", [] { return NativeReference(std::make_shared<TalkingPlugin>()); });
    BreadcrumbManager::Initialize("test.TalkingPlugin");
    // The plugin's calls only hand work to the main thread, so the events appear after some frames
    // and not when Initialize returns.
    ASSERT_TRUE(StepUntil([] { return LogProcessor::Queue().Count() == 2; }));
    EXPECT_THAT(TakeEvent(),
                testing::AllOf(HasSubstr("\"source\": \"sdk\""), HasSubstr("\"userRequestAction\": \"plug\""),
                               HasSubstr("{\"level\": [1, {\"full\": true}], \"none\": null}")));
    EXPECT_THAT(TakeEvent(), HasSubstr("\"fields\": {\"message\": \"hot\"}"));
    EXPECT_TRUE(WasLogged("Failed to convert string to dictionary: no JSON"));
}

TEST_F(TelemetryTest, WritesItsContextIntoAddresses) {
    const std::string query = LogContextQuery::ToQueryString("lc", LogContextQuery::Place::First);
    EXPECT_THAT(query, testing::StartsWith("?lc.mid=&lc.id.fgs=" + Breadcrumb::FgsId() + "&lc.id.anon="));
    EXPECT_THAT(query, testing::EndsWith("&lc.cl.sdk.n=Corvish Engine SDK&lc.cl.sdk.v=1.0.5&lc.cl.store=PLAYSTORE"));
    EXPECT_EQ('&', LogContextQuery::ToQueryString("lc", LogContextQuery::Place::Later).front());
}

TEST_F(TelemetryTest, TakesContextOfTheDeclaredTypesOnly) {
    DeclaredContext& context = Breadcrumb::AppContext();
    // SetFields declares the names and, by their first values, the types: a number and a text. The
    // 5 for "nickname" is then refused for its type, and "unknown" for never having been declared.
    context.SetFields({{"homeLevel", 0}, {"nickname", ""}});
    context.Update("homeLevel", 5);
    context.Update("nickname", 5);
    context.Update("unknown", 5);
    Breadcrumb::Screen("", "village", {});
    context.Update("homeLevel", 6);
    EXPECT_THAT(TakeEvent(), HasSubstr("\"homeLevel\""));
    EXPECT_TRUE(WasLogged("AppContext `nickname` field type is incorrect."));
    EXPECT_TRUE(WasLogged("AppContext `unknown` field is not initialized."));
}

TEST_F(TelemetryTest, BeginsASessionWhenAnotherPlayerMayCome) {
    // The reserved id is read beforehand because it becomes the current one when the session ends,
    // while the closing event must still carry the old one.
    const std::string fgsId = Breadcrumb::FgsId(), next = Breadcrumb::ReservedFgsId();
    Breadcrumb::SetGameServer("one");
    LoginEventHandler::ABTestSessionExpired()();
    EXPECT_THAT(TakeEvent(), testing::AllOf(HasSubstr("fgsSessionExpired"), HasSubstr(fgsId)));
    EXPECT_EQ(next, Breadcrumb::FgsId());
    EXPECT_EQ("", Breadcrumb::GameServer());
}

TEST_F(TelemetryTest, KeepsTheNewestWhenNobodySends) {
    // One event more than the 4096 the queue can hold. The last finds it full, the waiting ones
    // are dropped, and what remains is a notice of that and the newest event, number 4096 counted
    // from 0.
    for (int i = 0; i < 4097; ++i) Breadcrumb::Alias("", std::to_string(i));
    EXPECT_EQ(2, LogProcessor::Queue().Count());
    EXPECT_THAT(TakeEvent(), HasSubstr("all messages has been dropped"));
    EXPECT_THAT(TakeEvent(), HasSubstr("\"previousId\": \"4096\""));
}

TEST_F(TelemetryTest, SendsTenEventsAtATime) {
    HttpServer server;
    server.Answer("/v1/log/client", {});
    // Each alias writes "previousId" once, so counting that word counts events: 12 of them make
    // one packet of 10 and one of 2.
    for (int i = 0; i < 12; ++i) Breadcrumb::Alias("", std::to_string(i));
    LogProcessor::Init();
    // Nobody knew the service yet.
    ServerEndPoint::Set("", server.Url(), "");
    ASSERT_TRUE(StepUntil([&] { return server.Requests().size() == 2; }));
    const std::string first = Decipher(server.Requests()[0]), second = Decipher(server.Requests()[1]);
    EXPECT_EQ(10u, Count(first, "previousId"));
    EXPECT_EQ(2u, Count(second, "previousId"));
    EXPECT_THAT(second, testing::StartsWith("{\"messageId\": \""));
    EXPECT_THAT(server.Requests()[0], HasSubstr("Content-Type: application/x-pineapple\r\n"));
}

TEST_F(TelemetryTest, KeepsEventsUntilTheServiceIsBack) {
    HttpServer gone;
    // A stopped server leaves an address at which nobody answers, which counts as NoAnswer and not
    // as Refused.
    gone.Stop();
    ServerEndPoint::Set("", gone.Url(), "");
    Breadcrumb::Alias("", "kept");
    LogProcessor::Init();
    ASSERT_TRUE(StepUntil([&] { return WasLogged("Log queue in offline mode."); }));
    LogProcessor::OnApplicationPaused();

    // A second object on the same file stands for the next start of the game and shows that the
    // packet really reached the disk.
    OfflineLogs restored(folder / "trelmlogs.dat");
    restored.RestoreOlds();
    ASSERT_EQ(1u, restored.Count());
    EXPECT_THAT(restored.Take().ToString(), HasSubstr("\"previousId\": \"kept\""));
}

// Packets to a server that has moved must not hold up all others.
TEST_F(TelemetryTest, SendsWhatWaitedForTheNetwork) {
    HttpServer gone, server;
    gone.Stop();
    server.Answer("/v1/log/client", {});
    OfflineLogs waiting(folder / "waiting.dat");
    for (const HttpServer* target : {&gone, &server}) {
        waiting.Queue(OfflineLogPacket(LogPacket(target->Url("/v1/log/client"), {})));
    }
    // Steps frames until the task is done. It gives false both when time runs out and when the
    // packet has to wait on.
    const auto resend = [&waiting] {
        const auto sent = LogProcessor::ResendOldestAsync(waiting);
        return StepUntil([&] { return sent.IsCompleted(); }) && sent.GetResult();
    };
    ServerEndPoint::Set("", gone.Url(), "");
    // The packet's address is still the current one, so it returns to the front and both packets
    // remain.
    EXPECT_FALSE(resend());
    EXPECT_EQ(2u, waiting.Count());
    ServerEndPoint::Set("", server.Url(), "");
    // Now the address has moved on. The first call gives up the packet for the old server and
    // still returns true; the second delivers the other, which is why the server sees just one
    // request.
    EXPECT_TRUE(resend() && resend());
    EXPECT_TRUE(waiting.IsEmpty());
    EXPECT_EQ(1u, server.Requests().size());
}

// What was sent since the last writing must not come again.
TEST_F(TelemetryTest, KeepsNoOldFileWhenTheNewOneCannotBeWritten) {
    OfflineLogs logs(Write("logs/trelmlogs.dat", "old"));
    logs.Queue(OfflineLogPacket(LogPacket("", {})));
    // The new content is written beside the old one first.
    std::filesystem::create_directory(folder / "logs/trelmlogs.dat.new");
    logs.UpdateLogFile();
    EXPECT_FALSE(std::filesystem::exists(folder / "logs/trelmlogs.dat"));
}

// A file from the disk may hold anything.
TEST_F(TelemetryTest, ForgetsDamagedFiles) {
    // The lengths are given because the zeros would otherwise end the literals. This one promises
    // a single packet and follows it with bytes that make none.
    const std::string huge = std::string("\1\0\0\0", 4) + "\xff\xff\xff\xff\x0f";
    // In turn: an empty file, one that is not compressed, a count cut off after its first byte,
    // the bad packet from above, and a count of 4294967295 with only three bytes behind it.
    for (const std::string& bytes : {std::string(), std::string("no gzip"), Gzip::Compress("\1"), Gzip::Compress(huge),
                                     Gzip::Compress(std::string("\xff\xff\xff\xff\0\0\0", 7))}) {
        OfflineLogs logs(Write("trelmlogs.dat", bytes));
        logs.RestoreOlds();
        EXPECT_TRUE(logs.IsEmpty());
        EXPECT_FALSE(std::filesystem::exists(folder / "trelmlogs.dat"));
    }
}

TEST(AdEventsTest, NameWhatHappened) {
    const AdInfo ad{.UnitId = "u", .MediationNetwork = "n"};
    EXPECT_FALSE(AdEventProperties::LoadFail(ad, 3, "late").Properties.ContainsKey("adMediationNetwork"));
    EXPECT_TRUE(AdEventProperties::ShowFail(ad, 3, "late").Properties.ContainsKey("adMediationNetwork"));
    EXPECT_EQ("ironSource", ToAttributeString(AdPlatform::IronSource));
    // A number cast into the enum that matches no status gives an empty text and no failure.
    EXPECT_EQ("", ToAttributeString(static_cast<AdStatus>(9)));
}

}
