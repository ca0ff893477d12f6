/*
 * Puts a game server together from a data folder and a content folder. State owns the parts and
 * builds them in the order of its fields: it claims the data folder, restores damaged files,
 * prepares the content, opens the players and then makes the services that use them. The
 * constructor's body brings the saved world up to date before it starts the web service and tells
 * its address. Ports and finished one-time steps are kept in the data folder for the next start.
 */
#include "Server/LocalServer.h"

#include <fmt/format.h>

#include <array>
#include <atomic>
#include <fstream>
#include <set>

#include "Base/Time/DeviceTime.h"
#include "Base/Types/TimeParsing.h"
#include "Data/Preferences/SqliteFiles.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Text.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/ServerAddress.h"
#include "Saves.pb.h"
#include "Server/Accounts/AccountService.h"
#include "Server/Accounts/Credentials.h"
#include "Server/Accounts/EmailAccounts.h"
#include "Server/Accounts/EventLog.h"
#include "Server/Accounts/FaultTable.h"
#include "Server/Accounts/WebService.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/GameService.h"
#include "Server/Content/GameRules.h"
#include "Server/Content/PatchData.h"
#include "Server/Content/SampleVillage.h"
#include "Server/Payments/TestStore.h"
#include "Server/Players/Announcements.h"
#include "Server/Players/FormerSaves.h"
#include "Server/Players/Neighbors.h"
#include "Server/Players/Places.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Players/SafeCopies.h"
#include "Server/Players/Structures.h"
#include "Server/Rooms/RunningRooms.h"
#include "Services/UserService.pb.h"

namespace Nimb::Server {

namespace {

UtcTime SystemTime() { return ToUtcTime(DeviceTime()); }

constexpr const char *playersFile = "players.db", *emailsFile = "accounts.db", *storeFile = "store.db",
                     *portFile = "port", *gamePortFile = "gameport";
// The port files are not among them, so they get no copies.
constexpr std::array allFiles{playersFile, emailsFile, storeFile};

// True when players may miss what they did last.
bool RestorePlayers(const std::filesystem::path& folder) {
    for (const char* file : {emailsFile, storeFile}) SafeCopies::Restore(folder / file);
    // Only the players' file decides the result, as the loss that MakeUpForLoss handles is that of
    // villages.
    return SafeCopies::Restore(folder / playersFile, &PlayerStore::IsReadable);
}

// The one of last time, if any. The files that games download name that of the pages, and with another they would have
// to download all of them anew. Games that run go on calling the other one.
int FormerPort(const std::filesystem::path& file) {
    // A file without a readable number counts as 0, like a missing one.
    return std::filesystem::exists(file) ? static_cast<int>(ParseInt(ReadFile(file)).value_or(0)) : 0;
}

}

struct LocalServer::State {
    // Fields are made in the order of their declaration, whatever the order here. Some functions
    // given to earlier parts use later ones, as Rooms does with Game.Port(); they must not be
    // called before those parts exist.
    explicit State(const ServerOptions& options)
        : Address(options.DataFolder),
          IsRestored(RestorePlayers(options.DataFolder)),
          Web(options.HttpPort, FormerPort(options.DataFolder / portFile)),
          Words(options.ContentFolder / "Languages", Device::LanguageCode()),
          PatchFiles(
              CompleteFiles(Words.Translate(ReadTree(options.ContentFolder / "PatchData")), Web.Address() + "/pages")),
          Patch(Pack(PatchFiles)),
          Files(AddCatalogue(PatchFiles, options.ContentFolder / "CashShop")),
          Rules(Files, WordFilter(ReadFile(options.ContentFolder / "BannedWords.txt"))),
          Village(options.ContentFolder / "Village.json", Rules),
          Maker(Rules, Village),
          Clock(options.Clock ? options.Clock : SystemTime),
          Start(options.Start),
          Players(options.DataFolder / playersFile,
                  [this](Saves::Player& player, const std::string& mid, int number, UtcTime now) {
                      NewPlayer wish = Neighbors::Describe(mid, number, Places::ForNumber(Players, number), now);
                      // Start is read when the player is made, so a change to it affects only
                      // those made later. A wish with another seed keeps the start that Describe
                      // gave it.
                      if (wish.Seed == 0) wish.Start = Start;
                      Maker.Make(player, wish);
                  }),
          Secrets(Players.Setting("key",
                                  [&] {
                                      // All players are new, and have the ids of those before. Their accounts
                                      // would lead to others, and nobody comes for what they have paid.
                                      for (const char* file : {emailsFile, storeFile})
                                          Data::SqliteFiles::Remove(options.DataFolder / file);
                                      // The files must be gone before Emails and Store open them,
                                      // so Secrets has to stay declared ahead of both.
                                      return Credentials::NewKey();
                                  })),
          Rooms({Web.Address(), [this] { return Game.Port(); }, Files, options.DataFolder / "Rooms"}),
          Calls(AllCalls(), Players, Rooms, Rules, options.Check == PlayerCheck::Tokens ? &Secrets : nullptr, Clock,
                Web.Address()),
          Emails(options.DataFolder / emailsFile),
          Store(options.DataFolder / storeFile, ReadFile(options.ContentFolder / "CashShop" / "Store.json"), Secrets,
                Clock),
          Events(options.DataFolder / "events.log"),
          Accounts(Players, Emails, Store, Secrets, Clock),
          Game(options.GamePort, FormerPort(options.DataFolder / gamePortFile), Calls, Faults) {
        // These are the ports in use, not those of the options, which may be 0. FormerPort reads
        // them at the next start.
        std::ofstream(options.DataFolder / portFile) << Web.Port();
        std::ofstream(options.DataFolder / gamePortFile) << Game.Port();
        FormerSaves::Update(Players, Maker, Rules, Clock());
        // The function runs only while the data folder has no such setting, and its result is then
        // stored. A folder begun with 12 neighbours keeps them even if a later start asks for 20.
        Players.Setting("neighbors", [&] {
            Neighbors::Add(Players, options.Neighbors, Clock());
            return std::to_string(options.Neighbors);
        });
        Players.Setting("market", [&] {
            Neighbors::PublishBlueprints(Players, Rules, Words, Clock());
            return std::string("open");
        });
        // Unlike the publishing above, this happens at each start.
        Neighbors::RenewBlueprints(Players, Rules, Words, Clock());
        PublishMaps(options.ContentFolder / "PlayMaps");
        Players.Setting("pictures", [&] {
            Neighbors::HangPictures(Players, ReadTree(options.ContentFolder / "Neighbors"));
            return std::string("hung");
        });
        RenewUnreadable();
        // Needs Players and Store, and is done before the web service starts, so no web request
        // meets orders that are only half compared.
        if (IsRestored) MakeUpForLoss();
        Web.Start({Accounts, Calls, Players, Rules.Words(), Store, Faults, Events, Patch,
                   options.ContentFolder / "Pages", Game.Port(), Start, Clock, options.HasNotices});
        // Told after the start, so that whoever reads the address finds a server that answers.
        Address.Tell(Web.Address());
        // Nobody has to wait for it.
        for (const char* file : allFiles) SafeCopies::Keep(options.DataFolder / file);
    }

    ~State() {
        // Web is declared before most other parts and so destroyed after them. Unless it stops
        // here, a request could still reach parts that are already gone.
        Web.Stop();
        for (const auto& [rpc, count] : Calls.UnansweredRpcs()) {
            Log::Info(fmt::format("[Server] Nothing answered {}, asked {} times.", rpc, count));
        }
    }

    // Runs while Calls is being made, when Accounts does not exist yet. The function added here
    // may therefore only touch Accounts when a call arrives.
    CallTable AllCalls() {
        CallTable calls = AllActions();
        calls.On(Protocol::Rpcs::QuitGameAccount, [this](const Caller& caller, const auto&, auto& answer) {
            Accounts.Forget(caller.Mid);
            answer.set_corvishresponsecode(20000);
        });
        return calls;
    }

    // In damaged villages of which there is no better copy.
    void RenewUnreadable() {
        for (const std::string& mid : Players.AllMids()) {
            // The ids come from the store itself, so the result of Find is used without a check.
            // Readable villages are not written.
            if (Structures::AreReadable(*Players.Find(mid))) continue;
            Players.Change(mid, [this](Saves::Player& player) { Structures::RenewUnreadable(player, Rules); });
        }
    }

    void MakeUpForLoss() {
        constexpr Seconds time(600);
        const char* text = "The file of your village was damaged. What you did last may be missing.";
        Announcements::Show(Players, Words.Translate(text), Clock(), time);
        Players.SkipMids();
        // The orders of all players must be gathered before the store is asked. With those of one
        // player alone, it would give everyone else's purchases again.
        std::set<std::string> orders;
        for (const std::string& mid : Players.AllMids()) {
            const auto player = Players.Find(mid);
            orders.insert(player->payments().orders().begin(), player->payments().orders().end());
        }
        // Also to those whose village is gone.
        Store.GiveAgain(orders);
    }

    // Once for each version. Before they were numbered, "open" stood there.
    void PublishMaps(const std::filesystem::path& folder) {
        const std::string version = Players.Setting("games", [] { return std::string("none"); });
        // Both "none" and "open" are no numbers and count as 0. A stored version equal to or above
        // the current one ends the work here.
        if (ParseInt(version).value_or(0) >= Neighbors::MapsVersion) return;
        Players.WriteTogether([&] {
            Neighbors::PublishMaps(Players, ReadTree(folder), Words, Clock());
            // Set only after the maps are published. If that throws, the old value stays and the
            // next start tries again.
            Players.ChangeSetting("games", std::to_string(Neighbors::MapsVersion));
        });
    }

    // The order of these fields is the order of making, and its reverse that of destruction. A
    // part that uses another while it is made must stand below it.
    const ServerAddress Address;
    const bool IsRestored;
    // Its port stands in the files, and it only answers once all else is there.
    WebService Web;
    const Dictionary Words;
    const FileTree PatchFiles;
    const PatchData Patch;
    const FileTree Files;
    const GameRules Rules;
    const SampleVillage Village;
    const PlayerMaker Maker;
    const ServerClock Clock;
    std::atomic<PlayerStart> Start;
    PlayerStore Players;
    const Credentials Secrets;
    FaultTable Faults;
    RunningRooms Rooms;
    GameCalls Calls;
    EmailAccounts Emails;
    TestStore Store;
    EventLog Events;
    AccountService Accounts;
    GameService Game;
};

LocalServer::LocalServer(const ServerOptions& options) : _state(new State(options)) {}
// Defined here because the header only names State, and the unique_ptr needs the whole type to
// delete it.
LocalServer::~LocalServer() = default;

void LocalServer::ForgetPlayers(const std::filesystem::path& dataFolder) {
    // Held until the function returns, so that no server can take the folder in the meantime.
    const ServerAddress claim(dataFolder);
    // A damaged file could not be opened.
    SafeCopies::Restore(dataFolder / playersFile);
    // The store is a temporary and is destroyed at the end of this statement, before the copies
    // are removed.
    PlayerStore(dataFolder / playersFile, {}).ForgetAll();
    for (const char* file : {emailsFile, storeFile}) Data::SqliteFiles::Remove(dataFolder / file);
    // If the copies stayed, RestorePlayers could bring back the forgotten players at the next
    // start.
    for (const char* file : allFiles) SafeCopies::Remove(dataFolder / file);
}

int LocalServer::HttpPort() const { return _state->Web.Port(); }
int LocalServer::GamePort() const { return _state->Game.Port(); }
bool LocalServer::IsAbandoned() const { return _state->Web.IsAbandoned(); }

}
