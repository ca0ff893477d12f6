#pragma once

#include "Base/Geometry/SegmentPlacement.h"
#include "Engine/Platform/Paths.h"
#include "Server/Tests/Game.h"
#include "Server/Tests/ServerTest.h"

namespace Nimb::Server {

// Of the sample village.
inline constexpr SegmentPlacement freeLand{{52, 20}};

// After each action, the game's own records must say what a new login says.
class Agreement : public ServerTest {
protected:
    Agreement() {
        Paths::SetPersistentData(folder);
        Register(account);
        game = NewGame();
        // Players go on as if nothing had happened.
        Restart();
    }
    ~Agreement() override { FrameLoop::Shutdown(); }
    void TearDown() override {
        const std::string known = game->Describe();
        game.reset();
        EXPECT_EQ(NewGame()->Describe(), known);
    }

    std::unique_ptr<Game> NewGame() {
        return std::make_unique<Game>(server->GamePort(), TextIn(account, "mid"), TextIn(account, "game_access_token"),
                                      clock);
    }
    void Wait(Seconds time) {
        ServerTest::Wait(time);
        clock.Time = now;
    }
    // For what players would only reach after days.
    void Change(const std::function<void(Saves::Player& player)>& change) {
        game.reset();
        ChangePlayer(TextIn(account, "mid"), change);
        game = NewGame();
    }
    Model::SegmentRecord& Find(const char* key) {
        return game->Records().VillageRecord.SegmentRecordSet.First(BuildingKey(key));
    }
    // On the free land, in the two steps that such buildings have.
    void Build(const char* building);
    VillageGuid Village() const { return game->Records().VillageRecord.Guid(); }

    FixedClock clock{now};
    const std::string account = Post("/v3/login", R"({"guest_secret":""})");
    std::unique_ptr<Game> game;
};

}
