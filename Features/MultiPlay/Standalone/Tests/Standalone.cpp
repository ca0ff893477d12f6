/*
 * Checks the parts of the standalone start that need no scene: reading an address, the empty
 * answer of the sender and the random names. The sender test drives the frame loop by hand,
 * because the answer depends on a frame going by.
 */
#include <gmock/gmock.h>

#include "Engine/Core/Errors.h"
#include "Engine/Frame/FrameLoop.h"
#include "Features/MultiPlay/Standalone/DumbSender.h"
#include "Features/MultiPlay/Standalone/MultiPlayStandalonePrepareBehaviour.h"
#include "Features/MultiPlay/Standalone/ServerAddr.h"

namespace Nimb::Game {

TEST(ServerAddr, IsTheSecondPartOfTheFile) {
    const struct {
        const char* Text;
        const char* Host;
        std::optional<std::uint16_t> Port;
    } cases[] = {{"http://maps/1;room", "room", {}},
                 {"http://maps/1;room:7777", "room", 7777},
                 {"http://maps/1;room: 7777\n", "room", 7777},
                 {"http://maps/1;room:7777;and more", "room", 7777},
                 {"http://maps/1;a:b:7777", "a", {}}};
    // The case with a space and a line break covers the trimming of the port, and the one with
    // "and more" shows that later parts are ignored.
    for (const auto& [text, host, port] : cases) {
        const ServerAddr address = ServerAddr::Parse(text);
        EXPECT_EQ("http://maps/1", address.MapUrl) << text;
        EXPECT_EQ(host, address.Host) << text;
        EXPECT_EQ(port, address.Port) << text;
    }
    // The first two have no second part, the third has an empty port, and the last is one above
    // the highest port.
    for (const char* text : {"", "http://maps/1", "http://maps/1;room:", "http://maps/1;room:65536"}) {
        EXPECT_THROW(ServerAddr::Parse(text), FormatException) << text;
    }
}

TEST(DumbSenders, AnswerWithNothingInTheNextFrame) {
    const auto sender = MakeOwned<DumbSender>();
    // The retry passes through the plain send, so this covers both.
    const auto answer = sender->RetrySendWithException({}, {}, {});
    EXPECT_FALSE(answer.IsCompleted());
    FrameLoop::Run(0.01f);
    EXPECT_EQ(nullptr, answer.GetResult());
    FrameLoop::Shutdown();
}

TEST(StandalonePlayers, AreOthersEachTime) {
    const std::string name = MultiPlayStandalonePrepareBehaviour::RandomString(9);
    EXPECT_THAT(name, testing::MatchesRegex("[A-Z0-9]{9}"));
    // With 36 letters and 9 places there are about 10^14 names, so an accidental match is
    // practically ruled out.
    EXPECT_NE(name, MultiPlayStandalonePrepareBehaviour::RandomString(9));
}

}
