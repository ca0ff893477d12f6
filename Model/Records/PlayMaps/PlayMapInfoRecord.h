#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Base/Records/PlayMapPacked.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

namespace Nimb::Model {

// The server has the same numbers.
enum class PlayMapStatus { Creating, Published, Deleted };

// In chunks.
struct PlayMapSize {
    int Width = 0;
    int Length = 0;

    bool operator==(const PlayMapSize&) const = default;
};

// What players see of a play map before they play it.
struct PlayMapInfoRecord {
    Base::PlayMapGuid PlayMapGuid;
    std::string ImageUrl, MapName, Description;
    std::int64_t LikeCount = 0;
    Mid OwnerMid;
    PlayMapStatus Status = PlayMapStatus::Creating;
    std::int64_t PlayCount = 0;
    PlayMapSize MapSize;
    std::vector<PlayMapSettingPacked> Settings;
    UtcTime CreatedTime;
    std::optional<UtcTime> PublishedTime;
    // Whether it is on this device alone.
    bool IsLocal = false;

    PlayMapInfoRecord() = default;
    // Throws a FormatException for a broken GUID. Every map that the server sends has a number of players.
    explicit PlayMapInfoRecord(const Protocol::ProtoMultiModePlayMapInfo& info);

    // All but whose map it is.
    void Update(const PlayMapInfoRecord& newer);
    void UpdatePublishedTime(UtcTime time) { PublishedTime = time; }

    // Empty when there is none.
    std::string GetSettingValue(PlaySettingKey key) const;
    // 0 for what is no number.
    int GetSettingValueToInt(PlaySettingKey key) const;
    int GetPlayerCount() const { return GetSettingValueToInt(PlaySettingKeys::PlayerCount); }
};

// Maps in the making come first, the newest of them on top; then the others, by when they were published.
struct PlayMapInfoRecordComparer {
    // Whether the first one comes before the second.
    bool operator()(const PlayMapInfoRecord& x, const PlayMapInfoRecord& y) const;
};

// The player's own maps, or those seen while looking for one.
class PlayMapInfoRecordSet {
public:
    // How many maps the player may have.
    int OwnedSlotCount = 0;
    // Whether the server was asked for them.
    bool IsInitialized = false;

    void Initialize(const ProtoList<Protocol::ProtoMultiModePlayMapInfo>& infos, int ownedSlotCount);
    void IncreaseUnlockSlotCount() { ++OwnedSlotCount; }

    // Throws an ArgumentException for a map that is there already.
    void Add(std::shared_ptr<PlayMapInfoRecord> record);
    void Remove(PlayMapGuid guid) { _dict.Remove(guid); }
    void Clear() { _dict.Clear(); }

    int Count() const { return static_cast<int>(_dict.Count()); }
    bool Has(PlayMapGuid guid) const { return _dict.ContainsKey(guid); }
    // Throws a KeyNotFoundException when there is none.
    const std::shared_ptr<PlayMapInfoRecord>& operator[](PlayMapGuid guid) const { return _dict.At(guid); }
    std::vector<std::shared_ptr<PlayMapInfoRecord>> List() const;

private:
    Dictionary<PlayMapGuid, std::shared_ptr<PlayMapInfoRecord>> _dict;
};

}
