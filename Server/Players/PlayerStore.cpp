/*
 * Keeps players, places, pictures, blueprints, play maps and settings in one SQLite file, with the
 * larger records as serialized protobuf messages. Look-ups parse a fresh copy, so a change to a
 * record counts only once it is saved again. The player row decides where a village lies; the
 * place table is an index made from it, which Settle renews whenever a player is created or saved.
 * One recursive mutex guards the connection, and it is recursive because locked methods call each
 * other.
 */
#include "Server/Players/PlayerStore.h"

#include <algorithm>
#include <array>

#include "Engine/Core/Guid.h"
#include "Engine/Core/Text.h"
#include "Saves.pb.h"
#include "Server/Players/Structures.h"

namespace Nimb::Server {

namespace {

// What was answered is still there after a power cut: the store has written by then that it was paid for.
constexpr std::array schema{
    "PRAGMA journal_mode = WAL",
    "PRAGMA synchronous = FULL",
    "CREATE TABLE IF NOT EXISTS player (number INTEGER PRIMARY KEY, mid TEXT UNIQUE, state BLOB)",
    "CREATE TABLE IF NOT EXISTS place (number INTEGER PRIMARY KEY, cell TEXT UNIQUE)",
    "CREATE TABLE IF NOT EXISTS picture (name TEXT PRIMARY KEY, bytes BLOB)",
    "CREATE TABLE IF NOT EXISTS blueprint (guid BLOB PRIMARY KEY, maker TEXT, time INTEGER, state BLOB)",
    "CREATE TABLE IF NOT EXISTS playmap (guid TEXT PRIMARY KEY, time INTEGER, state BLOB, file BLOB)",
    "CREATE TABLE IF NOT EXISTS setting (name TEXT PRIMARY KEY, value TEXT)"};
// The first half offers 1 when nobody has it, the second half each free number that follows a used
// one. With players 1, 2 and 4 the candidates are 3 and 5, and 3 wins. An empty table still yields
// 1, so there is a row in either case.
constexpr const char* freeNumber =
    "SELECT 1 WHERE NOT EXISTS (SELECT 1 FROM player WHERE number = 1) UNION ALL "
    "SELECT number + 1 FROM player WHERE number + 1 NOT IN (SELECT number FROM player) ORDER BY 1 LIMIT 1";
// An empty file leaves the stored one as it is, so that a map's state can be saved without its
// download at hand.
constexpr const char* savePlayMap =
    "INSERT INTO playmap VALUES (?1, ?2, ?3, ?4) ON CONFLICT (guid) DO UPDATE "
    "SET time = ?2, state = ?3, file = CASE WHEN length(?4) > 0 THEN ?4 ELSE file END";
// The counter starts here, so the first id given out is 1001.
constexpr int firstMid = 1000;

// A view and no copy: the text has to outlive the use. A temporary within an Execute call does, as
// it lives until the end of the whole statement.
std::span<const std::uint8_t> BytesOf(const std::string& text) {
    return {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()};
}

// Both read the first column.
template <class State>
State StateIn(const Data::SqliteStatement& statement) {
    const auto bytes = statement.GetBytes(0);
    State state;
    state.ParseFromArray(bytes.data(), static_cast<int>(bytes.size()));
    return state;
}
std::string BytesIn(const Data::SqliteStatement& statement) {
    const auto bytes = statement.GetBytes(0);
    return {bytes.begin(), bytes.end()};
}

}

PlayerStore::PlayerStore(const std::filesystem::path& file, MakePlayer make) : _file(file), _make(std::move(make)) {
    // Runs at each start. CREATE TABLE IF NOT EXISTS leaves an existing table as it is, so a
    // column added to the schema would not reach older files this way.
    for (const char* statement : schema) _file.Execute(statement);
    // One wrong bit makes bytes of an id. Its village is whole, but nobody would find it.
    _file.Execute("UPDATE OR IGNORE player SET mid = CAST(mid AS TEXT) WHERE typeof(mid) = 'blob'");
    // Damage may leave such rows where no copy helps. Whoever has lost his village begins anew.
    _file.Execute("DELETE FROM player WHERE coalesce(length(state), 0) = 0");
    // Comes after the deletion above, because Find gives null for an empty state and the result is
    // dereferenced.
    SettleFormerPlayers();
}

// Earlier servers did not keep the places of villages apart.
void PlayerStore::SettleFormerPlayers() {
    // Collected first, so that Settle does not write to the place table while the query still
    // reads it.
    std::vector<std::pair<int, std::string>> homeless;
    auto statement = _file.Prepare(
        "SELECT number, mid FROM player WHERE mid IS NOT NULL AND number NOT IN (SELECT number FROM place)");
    while (statement.Step()) homeless.emplace_back(static_cast<int>(statement.GetInteger(0)), statement.GetText(1));
    for (const auto& [number, mid] : homeless) Settle(number, *Find(mid));
}

// Selecting from the player table means that nothing is written for a number without a player.
// Number and cell are both unique in the place table, so REPLACE drops the village's former place
// as well as another village's claim to the same cell: whoever settles last has it.
void PlayerStore::Settle(int number, const Saves::Player& player) {
    _file.Execute("INSERT OR REPLACE INTO place SELECT number, ? FROM player WHERE number = ?",
                  player.world().villagedetailinfo().base().cellid(), number);
}

// The first call in a new file also stores the starting value, as Setting does for what is
// missing.
int PlayerStore::LastMid() {
    return std::stoi(Setting("last mid", [] { return std::to_string(firstMid); }));
}

// The counter is read and raised under one lock, so two threads cannot get the same id. It is no
// count of players: removing one does not lower it.
std::string PlayerStore::NewMid() {
    const std::lock_guard lock(_mutex);
    std::string mid = std::to_string(LastMid() + 1);
    ChangeSetting("last mid", mid);
    return mid;
}

// After a last id of 1040 the counter stands at 2040, and the next new player gets 2041.
void PlayerStore::SkipMids() {
    constexpr int most = 1000;
    const std::lock_guard lock(_mutex);
    ChangeSetting("last mid", std::to_string(LastMid() + most));
}

std::string PlayerStore::Load(const std::string& mid) {
    const std::lock_guard lock(_mutex);
    auto statement = _file.Prepare("SELECT state FROM player WHERE mid = ?", mid);
    return statement.Step() ? BytesIn(statement) : std::string();
}

// The lock spans the search and the insertion, or two newcomers could find the same free number. A
// number that Remove has freed is given again, so a village id kept elsewhere may later mean
// somebody else.
void PlayerStore::Register(const std::string& mid, UtcTime now) {
    const std::lock_guard lock(_mutex);
    auto statement = _file.Prepare(freeNumber);
    statement.Step();
    Create(mid, static_cast<int>(statement.GetInteger(0)), now);
}

// The state is made before the first write, so nothing is stored when making it throws. A plain
// INSERT is refused for a number or id in use, where REPLACE would wipe out a player. Settle comes
// last, since it reads the new row.
void PlayerStore::Create(const std::string& mid, int number, UtcTime now) {
    const std::lock_guard lock(_mutex);
    Saves::Player player;
    _make(player, mid, number, now);
    const std::string state = player.SerializeAsString();
    _file.Execute("INSERT INTO player VALUES (?, ?, ?)", number, mid, BytesOf(state));
    Settle(number, player);
}

// The change may call the store's other methods, as the mutex is recursive; other threads wait at
// it until the end. It must not call WriteTogether again, because SQLite refuses BEGIN within a
// transaction.
void PlayerStore::WriteTogether(const std::function<void()>& change) {
    const std::lock_guard lock(_mutex);
    // IMMEDIATE takes the write lock at once rather than at the first write. It stands before the
    // try, as there is nothing to roll back until it has worked.
    _file.Execute("BEGIN IMMEDIATE");
    try {
        change();
        _file.Execute("COMMIT");
    } catch (...) {
        _file.TryRollback();
        throw;
    }
}

// Only updates: an id without a row does not become a player.
void PlayerStore::Save(const std::string& mid, const Saves::Player& player) {
    const std::lock_guard lock(_mutex);
    _file.Execute("UPDATE player SET state = ? WHERE mid = ?", BytesOf(player.SerializeAsString()), mid);
    // The number comes from the state and not from the row, so the village's base id must stay the
    // number under which the player was created.
    Settle(static_cast<int>(player.world().villagedetailinfo().base().id()), player);
}

// Works on a copy, so nothing is saved when the change throws. The lock is held from reading to
// writing, so no other thread's save through this store gets lost in between. If the change itself
// saves the same player, the Save at the end overwrites that.
void PlayerStore::Change(const std::string& mid, const std::function<void(Saves::Player& player)>& change) {
    const std::lock_guard lock(_mutex);
    const auto found = Find(mid);
    if (!found) return;
    Saves::Player player = *found;
    change(player);
    Save(mid, player);
}

void PlayerStore::Remove(const std::string& mid) {
    const std::lock_guard lock(_mutex);
    const auto player = Find(mid);
    if (!player) return;
    for (const auto& [place, picture] : player->pictures()) RemovePicture(picture);
    // Owner and status are only in the serialized state and not in columns, so the maps have to be
    // read one by one.
    for (const Saves::PlayMap& map : AllPlayMaps()) {
        const Protocol::ProtoMultiModePlayMapInfo& info = map.info();
        if (info.ownermid() != mid || info.status() == Protocol::MultiModePlayMapStatusPublished) continue;
        RemovePicture(info.imageurl());
        _file.Execute("DELETE FROM playmap WHERE guid = ?", info.playmapguid());
    }
    // The place goes first: it is found through the player's row, which the second statement
    // deletes.
    for (const char* sql : {"DELETE FROM place WHERE number IN (SELECT number FROM player WHERE mid = ?)",
                            "DELETE FROM player WHERE mid = ?"}) {
        _file.Execute(sql, mid);
    }
}

// Settings are deleted unless they are named here. A new one that must outlive this has to join
// the list.
void PlayerStore::ForgetAll() {
    for (const char* sql : {"DELETE FROM player", "DELETE FROM place", "DELETE FROM picture", "DELETE FROM blueprint",
                            "DELETE FROM playmap", "DELETE FROM setting WHERE name NOT IN ('key', 'last mid')"}) {
        _file.Execute(sql);
    }
}

// A row with an empty state counts as nobody. What is returned is a snapshot: later saves do not
// show in it.
std::shared_ptr<const Saves::Player> PlayerStore::Find(const std::string& mid) {
    const std::string saved = Load(mid);
    if (saved.empty()) return nullptr;
    auto player = std::make_shared<Saves::Player>();
    player->ParseFromString(saved);
    return player;
}

std::shared_ptr<const Saves::Player> PlayerStore::FindByVillage(std::int64_t villageId) {
    const std::lock_guard lock(_mutex);
    auto statement = _file.Prepare("SELECT mid FROM player WHERE number = ?", villageId);
    return statement.Step() ? Find(statement.GetText(0)) : nullptr;
}

// Goes from the cell to the number, from there to the player id, and then to the state. A place
// whose number has no player gives null.
std::shared_ptr<const Saves::Player> PlayerStore::FindByCell(const std::string& cellId) {
    const std::lock_guard lock(_mutex);
    auto statement = _file.Prepare("SELECT number FROM place WHERE cell = ?", cellId);
    return statement.Step() ? FindByVillage(statement.GetInteger(0)) : nullptr;
}

bool PlayerStore::IsTaken(const std::string& cellId) {
    const std::lock_guard lock(_mutex);
    auto statement = _file.Prepare("SELECT 1 FROM place WHERE cell = ?", cellId);
    return statement.Step();
}

// Names are only in the serialized state, so this loads and parses one player after another until
// one fits. Its cost grows with the number of players.
std::shared_ptr<const Saves::Player> PlayerStore::FindByName(const std::string& name, int serialTag) {
    for (const std::string& mid : AllMids()) {
        const auto player = Find(mid);
        const Protocol::ProtoSimpleUser& user = player->world().simpleuserinfo();
        if (user.serialtag() == serialTag && EqualsIgnoreCase(user.name(), name)) return player;
    }
    return nullptr;
}

// Sorted by number. As Register fills gaps, a newcomer may stand before older players.
std::vector<std::string> PlayerStore::AllMids() {
    const std::lock_guard lock(_mutex);
    std::vector<std::string> mids;
    // Damage may have taken an id. Its village stays for whoever can still tell whose it is.
    auto statement = _file.Prepare("SELECT mid FROM player WHERE mid IS NOT NULL ORDER BY number");
    while (statement.Step()) mids.push_back(statement.GetText(0));
    return mids;
}

// The constants are column positions, so the row must have its columns in the order of the schema.
// Rows of other tables pass unread. Comparing the id within the state to that of the column finds
// damage that still parses.
bool PlayerStore::IsReadable(const std::string& table, const Data::SqliteStatement& row) {
    constexpr int mid = 1, state = 2;
    if (table != "player") return true;
    const auto bytes = row.GetBytes(state);
    Saves::Player player;
    return player.ParseFromArray(bytes.data(), static_cast<int>(bytes.size())) &&
           player.world().simpleuserinfo().mid() == row.GetText(mid) && Structures::AreReadable(player);
}

// The old picture is deleted here, so the caller has to store the returned name in its place. An
// old name that matches nothing, such as that of a first picture, does no harm.
std::string PlayerStore::ReplacePicture(const std::string& oldName, std::string_view bytes) {
    const std::lock_guard lock(_mutex);
    RemovePicture(oldName);
    // Nobody can guess it, and clients may keep the picture for ever.
    std::string name = Guid::New().ToString();
    _file.Execute("INSERT INTO picture VALUES (?, ?)", name,
                  std::span(reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()));
    return name;
}

// Takes no lock of its own, as Remove and ReplacePicture already hold it.
void PlayerStore::RemovePicture(const std::string& name) { _file.Execute("DELETE FROM picture WHERE name = ?", name); }

std::string PlayerStore::Picture(const std::string& name) {
    const std::lock_guard lock(_mutex);
    auto statement = _file.Prepare("SELECT bytes FROM picture WHERE name = ?", name);
    return statement.Step() ? BytesIn(statement) : std::string();
}

// The maker runs under the lock and only when the setting is missing, so threads that ask for it
// at the same time get one and the same value. It is stored before anybody sees it.
std::string PlayerStore::Setting(const std::string& name, const std::function<std::string()>& make) {
    const std::lock_guard lock(_mutex);
    auto find = _file.Prepare("SELECT value FROM setting WHERE name = ?", name);
    if (find.Step()) return find.GetText(0);
    const std::string value = make();
    ChangeSetting(name, value);
    return value;
}

void PlayerStore::ChangeSetting(const std::string& name, std::string_view value) {
    const std::lock_guard lock(_mutex);
    _file.Execute("INSERT OR REPLACE INTO setting VALUES (?, ?)", name, value);
}

// Guid, maker and time are copied from the state into columns, so they must be set before. Saving
// a known guid replaces its whole row.
void PlayerStore::SaveBlueprint(const Saves::Blueprint& blueprint) {
    const std::lock_guard lock(_mutex);
    const Protocol::ProtoSimpleBlueprintInfo& info = blueprint.info().simpleblueprintinfo();
    _file.Execute("INSERT OR REPLACE INTO blueprint VALUES (?, ?, ?, ?)", BytesOf(info.blueprintguidbytes()),
                  info.ownermid(), info.createtimemillisec(), BytesOf(blueprint.SerializeAsString()));
}

std::shared_ptr<Saves::Blueprint> PlayerStore::FindBlueprint(const std::string& guidBytes) {
    const std::lock_guard lock(_mutex);
    // The guid goes through BytesOf here as in SaveBlueprint, because SQLite never takes a blob
    // and a text for equal.
    auto statement = _file.Prepare("SELECT state FROM blueprint WHERE guid = ?", BytesOf(guidBytes));
    if (!statement.Step()) return nullptr;
    return std::make_shared<Saves::Blueprint>(StateIn<Saves::Blueprint>(statement));
}

std::vector<Saves::Blueprint> PlayerStore::AllBlueprints() {
    const std::lock_guard lock(_mutex);
    std::vector<Saves::Blueprint> blueprints;
    // The guid settles the order among equal times, so that lists come out the same each time.
    auto statement = _file.Prepare("SELECT state FROM blueprint ORDER BY time DESC, guid");
    while (statement.Step()) blueprints.push_back(StateIn<Saves::Blueprint>(statement));
    return blueprints;
}

// Filters after reading them all; erasing keeps the order, so the newest still come first.
std::vector<Saves::Blueprint> PlayerStore::BlueprintsOf(const std::string& mid) {
    std::vector<Saves::Blueprint> blueprints = AllBlueprints();
    std::erase_if(blueprints, [&](const Saves::Blueprint& blueprint) {
        return blueprint.info().simpleblueprintinfo().ownermid() != mid;
    });
    return blueprints;
}

void PlayerStore::SavePlayMap(const Saves::PlayMap& map, const std::string& file) {
    const std::lock_guard lock(_mutex);
    _file.Execute(savePlayMap, map.info().playmapguid(), map.info().createunixtimemillisec(),
                  BytesOf(map.SerializeAsString()), BytesOf(file));
}

std::shared_ptr<Saves::PlayMap> PlayerStore::FindPlayMap(const std::string& guid) {
    const std::lock_guard lock(_mutex);
    auto statement = _file.Prepare("SELECT state FROM playmap WHERE guid = ?", guid);
    if (!statement.Step()) return nullptr;
    return std::make_shared<Saves::PlayMap>(StateIn<Saves::PlayMap>(statement));
}

std::vector<Saves::PlayMap> PlayerStore::AllPlayMaps() {
    const std::lock_guard lock(_mutex);
    std::vector<Saves::PlayMap> maps;
    auto statement = _file.Prepare("SELECT state FROM playmap ORDER BY time DESC, guid");
    while (statement.Step()) maps.push_back(StateIn<Saves::PlayMap>(statement));
    return maps;
}

// The file has a column of its own, apart from the state, so AllPlayMaps need not load the
// downloads.
std::string PlayerStore::PlayMapFile(const std::string& guid) {
    const std::lock_guard lock(_mutex);
    auto statement = _file.Prepare("SELECT file FROM playmap WHERE guid = ?", guid);
    return statement.Step() ? BytesIn(statement) : std::string();
}

}
