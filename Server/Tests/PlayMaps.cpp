/*
 * Writes play maps with a store of its own on the server's players.db and reads them back from
 * that store and over HTTP, so the running server has to notice what was written beside it.
 */
#include "Saves.pb.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Tests/ServerTest.h"

namespace Nimb::Server {

class PlayMaps : public ServerTest {
protected:
    static Saves::PlayMap Map(const std::string& guid, std::int64_t time) {
        Saves::PlayMap map;
        map.mutable_info()->set_playmapguid(guid);
        map.mutable_info()->set_createunixtimemillisec(time);
        return map;
    }

    PlayerStore store{folder / "players.db", {}};
};

TEST_F(PlayMaps, KeepTheirFilesWhenOnlyTheirLikesChange) {
    Saves::PlayMap race = Map("aa-1", 1);
    // The length is given because the text contains a zero: 4 + 1 + 5 = 10 characters. Without it,
    // the string would end after "race".
    store.SavePlayMap(race, std::string("race\0track", 10));
    store.SavePlayMap(Map("aa-2", 2), "tag");
    race.mutable_info()->set_likecount(7);
    store.SavePlayMap(race);

    EXPECT_EQ(7, store.FindPlayMap("aa-1")->info().likecount());
    EXPECT_EQ(nullptr, store.FindPlayMap("aa-3"));
    std::vector<std::string> guids;
    for (const Saves::PlayMap& map : store.AllPlayMaps()) guids.push_back(map.info().playmapguid());
    // Neighbours have made newer ones.
    ASSERT_LT(2u, guids.size());
    // The newest come first, so the two from times 1 and 2 stand at the end.
    guids.erase(guids.begin(), guids.end() - 2);
    EXPECT_EQ((std::vector<std::string>{"aa-2", "aa-1"}), guids);
    EXPECT_EQ(std::string("race\0track", 10), Get("/maps/aa-1"));
    EXPECT_EQ("[404]", Get("/maps/aa-3"));
    store.SavePlayMap(race, "longer track");
    EXPECT_EQ("longer track", Get("/maps/aa-1"));
}

}
