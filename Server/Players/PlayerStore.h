#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>
#include <vector>

#include "Base/Types/TimeValues.h"
#include "Data/Preferences/Sqlite.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

// All players, in one file. May be used from several threads.
class PlayerStore {
public:
    // The number of a player counts from 1 up, and is that of the village as well.
    using MakePlayer = std::function<void(Saves::Player& player, const std::string& mid, int number, UtcTime now)>;

    PlayerStore(const std::filesystem::path& file, MakePlayer make);

    // A player id that nobody has.
    std::string NewMid();
    // Players who are lost may still have theirs, on their devices and in other files.
    void SkipMids();
    // Empty for somebody unknown.
    std::string Load(const std::string& mid);
    // New players get the lowest number that is free.
    void Register(const std::string& mid, UtcTime now);
    void Create(const std::string& mid, int number, UtcTime now);
    void Save(const std::string& mid, const Saves::Player& player);
    // Does nothing for somebody unknown.
    void Change(const std::string& mid, const std::function<void(Saves::Player& player)>& change);
    // With his pictures and unpublished games. Others may play and build after the rest.
    void Remove(const std::string& mid);
    // As if nobody had ever come, except that no player id is given twice and all secrets stay valid.
    void ForgetAll();
    // Null for somebody unknown.
    std::shared_ptr<const Saves::Player> Find(const std::string& mid);
    // The one whose village has the number.
    std::shared_ptr<const Saves::Player> FindByVillage(std::int64_t villageId);
    // The one whose village lies there.
    std::shared_ptr<const Saves::Player> FindByCell(const std::string& cellId);
    bool IsTaken(const std::string& cellId);
    // Names with their serial tag are unique: "Ann#1001".
    std::shared_ptr<const Saves::Player> FindByName(const std::string& name, int serialTag);
    // In the order in which they came.
    std::vector<std::string> AllMids();
    // False for a player whose row holds no village that makes sense.
    static bool IsReadable(const std::string& table, const Data::SqliteStatement& row);

    // Writes all that the function changes, or nothing when it throws.
    void WriteTogether(const std::function<void()>& change);

    // A text that the server keeps about itself; made when it is missing.
    std::string Setting(const std::string& name, const std::function<std::string()>& make);
    void ChangeSetting(const std::string& name, std::string_view value);

    // Attractions that players have published. The newest come first, those that are sold no more included.
    void SaveBlueprint(const Saves::Blueprint& blueprint);
    std::shared_ptr<Saves::Blueprint> FindBlueprint(const std::string& guidBytes);
    std::vector<Saves::Blueprint> AllBlueprints();
    std::vector<Saves::Blueprint> BlueprintsOf(const std::string& mid);

    // Games that players have made, by their GUID. The newest come first, those that are not published included.
    // The file is what clients download: one ProtoMultiModePlayMapData. Without one, the map keeps that which it has.
    void SavePlayMap(const Saves::PlayMap& map, const std::string& file = {});
    // Null when there is none.
    std::shared_ptr<Saves::PlayMap> FindPlayMap(const std::string& guid);
    std::vector<Saves::PlayMap> AllPlayMaps();
    // Empty when there is none.
    std::string PlayMapFile(const std::string& guid);

    // Pictures that players have taken. A new one gets a name of its own, which replaces that of the old one.
    std::string ReplacePicture(const std::string& oldName, std::string_view bytes);
    // Empty when there is none.
    std::string Picture(const std::string& name);

private:
    int LastMid();
    void Settle(int number, const Saves::Player& player);
    void SettleFormerPlayers();
    void RemovePicture(const std::string& name);

    std::recursive_mutex _mutex;
    Data::SqliteConnection _file;
    const MakePlayer _make;
};

}
