/*
 * Keeps how far the player has got with step-by-step building, and how many help skips were used
 * today. Constructors load the server's lists, after which callers can change records through the
 * references they are given. The skip count belongs to one date and goes back to 0 when a later
 * one is passed in.
 */
#include "Model/Records/Blueprints/BuildModeRecords.h"

#include "Base/Time/GameDateConverter.h"
#include "Protocol/Services/UserService.pb.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Model {

// The date is taken in PST, so today must later be passed as a PST date too, or the count would
// start anew at the wrong hour.
BlueprintBuildModeRecordSet::BlueprintBuildModeRecordSet(
    const Protocol::ProtoGetBlueprintBuildModeInfoListRes& response, int useHelpSkipCount, UtcTime serverTime)
    : _useHelpSkipCount(useHelpSkipCount), _useHelpSkipDate(GameDateConverter::CreateBasePST().GetDateOf(serverTime)) {
    for (const auto& info : response.blueprintbuildmodeinfolist()) {
        const auto guid = SegmentGuid::FromByteString(info.segmentguidbytes());
        _records.Add(guid, {.SegmentGuid = guid,
                            .Step = info.currentstep(),
                            .IsComplete = info.currentstep() == info.totalstep(),
                            .TotalStep = info.totalstep(),
                            .HelpRequestCount = info.helprequestcount()});
    }
}

BlueprintBuildModeRecord& BlueprintBuildModeRecordSet::AddNew(SegmentGuid guid) {
    // Assigning through the index adds or overwrites, so an existing record goes back to step 0 of
    // 1.
    return _records[guid] = {.SegmentGuid = guid, .TotalStep = 1};
}

BlueprintBuildModeRecord& BlueprintBuildModeRecordSet::GetOrCreate(SegmentGuid guid) {
    auto* record = _records.Find(guid);
    return record ? *record : AddNew(guid);
}

int BlueprintBuildModeRecordSet::GetUseHelpSkipCount(GameDate today) {
    // A count of 3 from yesterday becomes 0 here. A date equal to or before the stored one changes
    // nothing.
    if (today.IsFutureThan(_useHelpSkipDate)) {
        _useHelpSkipCount = 0;
        _useHelpSkipDate = today;
    }
    return _useHelpSkipCount;
}

void BlueprintBuildModeRecordSet::IncreaseUseHintSkipCount(GameDate today) {
    // Goes through the getter so that the first skip of a new day gives 1 and not yesterday's
    // count plus 1.
    _useHelpSkipCount = GetUseHelpSkipCount(today) + 1;
}

TutorialBuildModeRecordSet::TutorialBuildModeRecordSet(const ProtoList<Protocol::ProtoBlockEditTutorialInfo>& infos) {
    for (const auto& info : infos) {
        const BuildingKey key(info.buildingkey());
        // Completion comes from the server here and is not worked out from the steps.
        _records.Add(key, {.BuildingKey = key, .Step = info.step(), .IsComplete = info.complete()});
    }
}

}
