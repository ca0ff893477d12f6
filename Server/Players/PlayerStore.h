#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <mutex>
#include <string>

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
    // Empty for somebody unknown.
    std::string Load(const std::string& mid);
    // New players get the lowest number that is free.
    std::string LoadOrCreate(const std::string& mid, UtcTime now);
    std::string Create(const std::string& mid, int number, UtcTime now);
    void Save(const std::string& mid, const Saves::Player& player);
    // Does nothing for somebody unknown.
    void Change(const std::string& mid, const std::function<void(Saves::Player& player)>& change);
    void Remove(const std::string& mid);
    // Null for somebody unknown.
    std::shared_ptr<const Saves::Player> Find(const std::string& mid);
    // The one whose village has the number.
    std::shared_ptr<const Saves::Player> FindByVillage(std::int64_t villageId);

    // Writes all that the function changes, or nothing when it throws.
    void WriteTogether(const std::function<void()>& change);

    // A text that the server keeps about itself; made when it is missing.
    std::string Setting(const std::string& name, const std::function<std::string()>& make);

private:
    std::recursive_mutex _mutex;
    Data::SqliteConnection _file;
    const MakePlayer _make;
};

}
