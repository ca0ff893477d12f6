/*
 * Tests how the preferences of one account are bound in a container and what the bound objects do.
 * The container is given the player's id, an installer adds its bindings, and what is then
 * resolved writes to the account's database or to PlayerPreferences. The last test flips random
 * bits in the database file and expects the installer to cope without an exception.
 */
#include <gmock/gmock.h>

#include <fstream>
#include <random>
#include <sstream>

#include "Base/Time/GameDate.h"
#include "Base/Time/Tests/Device.h"
#include "Data/Preferences/NewMarks.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Preferences/UserPreferenceIO.h"
#include "Data/Preferences/UserPreferenceInstaller.h"
#include "Engine/Core/Log.h"
#include "Engine/Injection/Container.h"
#include "Engine/Platform/PlayerPreferences.h"

namespace Nimb::Data {

class Installation : public DeviceTest {
protected:
    void TearDown() override {
        scene.Dispose();
        PreferenceCollection::TryDelete(Mid("me"));
        DeviceTest::TearDown();
    }

    Container scene;
};

TEST_F(Installation, BindsTheRegistriesOfThePlayer) {
    scene.BindValue(Mid("me")).WithId("PlayerMid");
    UserPreferenceInstaller::InstallBindings(scene);
    scene.Resolve<INewVillageBuffRegistry>().Add({BuildingKey("sShop"), VillageBuffKey(1)});
    EXPECT_TRUE(scene.Resolve<NewVillageBuffRegistry>().Any());
    auto& account = scene.Resolve<PreferenceCollection>();
    EXPECT_TRUE(account.NewVillageBuffTable.Any());
    scene.Resolve<BuildingRedDotStateRegistry>().SetInitForDaemon();
    EXPECT_TRUE(account.IsUpdatedFirstBuildingDirtyState.GetOrDefault());
    // Both must be the same object, as a second connection would not see the collection's
    // uncommitted writes.
    EXPECT_EQ(&account.PreferenceDatabase, &scene.Resolve<PreferenceDatabase>());
}

TEST_F(Installation, KeepsRegisteredValuesAsJson) {
    std::string log;
    const Log::Listener listener([&](const LogLine& line) { log += line.Text; });
    scene.BindValue(Mid("me")).WithId("PlayerMid");
    UserPreferenceIOInstaller::InstallBindings(scene);
    auto& io = scene.Resolve<IUserPreferenceIO>();
    const std::string key = "LastUIMissionOpenLocalGameDate";
    EXPECT_EQ(GameDate(0), io.Load<GameDate>(key));
    io.Save(key, GameDate(5));
    EXPECT_EQ(GameDate(5), io.Load<GameDate>(key));
    // The date is stored as the bare JSON number 5, which is why reading it as a list throws in
    // the next line.
    EXPECT_EQ("5", PlayerPreferences::GetString("me:" + key));
    EXPECT_THROW(io.Load<std::vector<int>>(key), JsonException);
    EXPECT_EQ("", log);

    // An unregistered key causes a log line and no write, and loading it gives the empty value of
    // the type asked for.
    io.Save("Other", 5);
    EXPECT_FALSE(PlayerPreferences::HasKey("me:Other"));
    EXPECT_EQ("[UserPreferenceIO] Other 등록되지 않은 키입니다.", log);
    EXPECT_THAT(io.Load<std::vector<int>>("Other"), testing::IsEmpty());

    // Written directly, to show that Clear leaves alone what isn't registered.
    PlayerPreferences::SetString("me:Other", "5");
    dynamic_cast<UserPreferenceIO&>(io).Clear();
    EXPECT_FALSE(PlayerPreferences::HasKey("me:" + key));
    EXPECT_TRUE(PlayerPreferences::HasKey("me:Other"));
}

TEST_F(Installation, SurvivesFlippedBits) {
    const auto file = PreferenceDatabase::CreateTablePath("me");
    {
        // The block closes the database before its main file is read, since rows could otherwise
        // still be in a log beside it.
        PreferenceCollection account(Mid("me"));
        for (int i = 0; i < 20; ++i) {
            account.BlueprintPurchaseTable.Insert(EntryOf<BlueprintPurchaseEntryV2>(BlueprintGuid(Guid::New())));
            account.NewVillageBuffTable.Insert(
                EntryOf<NewVillageBuffEntry>({BuildingKey("sShop" + std::to_string(i)), VillageBuffKey(1)}));
            account.BlockFavoriteTable.Insert({i, i});
        }
    }
    std::ostringstream kept;
    kept << std::ifstream(file, std::ios::binary).rdbuf();
    const std::string sound = kept.str();
    // The fixed seed repeats the same sequence of numbers in each run, though the random Guids
    // make the bytes differ.
    std::mt19937 random(3);
    for (int round = 0; round < 25; ++round) {
        SCOPED_TRACE(round);
        std::string flipped = sound;
        // Shifting 1 by 0 to 7 picks a single bit, and the xor toggles it.
        for (int i = 0; i < 12; ++i) flipped[random() % flipped.size()] ^= static_cast<char>(1 << random() % 8);
        std::ofstream(file, std::ios::binary) << flipped;
        Container account;
        EXPECT_NO_THROW(UserPreferenceInstaller::InstallBindings(account, Mid("me")));
        account.Dispose();
        PreferenceDatabase::TryDeleteDatabase("me");
    }
}

}
