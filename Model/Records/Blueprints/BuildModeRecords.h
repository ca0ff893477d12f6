#pragma once

#include "Base/Time/GameDate.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

// Attractions and buildings that the player puts up step by step.
namespace Nimb::Model {

// An attraction that is built from a blueprint.
struct BlueprintBuildModeRecord {
    Base::SegmentGuid SegmentGuid;
    int Step = 0;
    bool IsComplete = false;
    int TotalStep = 0;
    int HelpRequestCount = 0;
};

class BlueprintBuildModeRecordSet {
public:
    BlueprintBuildModeRecordSet() = default;
    // The count is that of the server's day.
    BlueprintBuildModeRecordSet(const Protocol::ProtoGetBlueprintBuildModeInfoListRes& response, int useHelpSkipCount,
                                UtcTime serverTime);

    // Throws a KeyNotFoundException when there is none.
    BlueprintBuildModeRecord& operator[](SegmentGuid guid) { return _records.At(guid); }
    bool ContainsKey(SegmentGuid guid) const { return _records.ContainsKey(guid); }
    // Null when there is none.
    const BlueprintBuildModeRecord* TryGet(SegmentGuid guid) const { return _records.Find(guid); }

    // Begins anew when there is one already.
    BlueprintBuildModeRecord& AddNew(SegmentGuid guid);
    BlueprintBuildModeRecord& GetOrCreate(SegmentGuid guid);
    void Remove(SegmentGuid guid) { _records.Remove(guid); }

    // How often the player had steps done today.
    int GetUseHelpSkipCount(GameDate today);
    void IncreaseUseHintSkipCount(GameDate today);
    void ResetUseHintSkipCount() { _useHelpSkipCount = 0; }

private:
    Dictionary<SegmentGuid, BlueprintBuildModeRecord> _records;
    int _useHelpSkipCount = 0;
    GameDate _useHelpSkipDate;
};

// A kind of building that the player is shown how to build.
struct TutorialRecordBuildMode {
    Base::BuildingKey BuildingKey;
    int Step = 0;
    bool IsComplete = false;
};

class TutorialBuildModeRecordSet {
public:
    TutorialBuildModeRecordSet() = default;
    explicit TutorialBuildModeRecordSet(const ProtoList<Protocol::ProtoBlockEditTutorialInfo>& infos);

    // Throws a KeyNotFoundException when there is none.
    const TutorialRecordBuildMode& operator[](BuildingKey key) const { return _records.At(key); }
    void Set(const TutorialRecordBuildMode& record) { _records.Set(record.BuildingKey, record); }
    bool ContainsKey(BuildingKey key) const { return _records.ContainsKey(key); }
    // Null when there is none.
    const TutorialRecordBuildMode* TryGet(BuildingKey key) const { return _records.Find(key); }
    TutorialRecordBuildMode& GetOrCreate(BuildingKey key) { return *_records.TryAdd(key, {.BuildingKey = key}).first; }

private:
    Dictionary<BuildingKey, TutorialRecordBuildMode> _records;
};

}
