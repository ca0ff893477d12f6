/*
 * Fetches the block structures of blueprints, keeps them by guid, and loads those of presets from
 * files. GetBlueprintAsync sorts the guids into known, already requested and missing ones, and
 * RequestAsync fetches the missing ones in batches and stores them through Add. The
 * TryGetStructure methods then read what is there without asking the server. A free function at
 * the end gathers a seller's blueprints page by page.
 */
#include "Network/World/StructureModelRecordRepo.h"

#include "Base/Collections/Sequences.h"
#include "Base/Records/BuildingBlueprint.h"
#include "Data/Structures/BlueprintLoader.h"
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Wire/Blueprints.h"
#include "Network/World/BlueprintApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace {

// The largest number of blueprints asked for in one request, used both for batches of guids and
// for pages.
constexpr int BlueprintsOfRequest = 30;

}

// The list is taken by value because the coroutine goes on using it after a suspension, when the
// caller's own may be gone.
Task<> StructureModelRecordRepo::GetBlueprintAsync(std::vector<BlueprintGuid> guids) {
    std::vector<Task<>> requests;
    std::vector<BlueprintGuid> missing;
    for (const BlueprintGuid& guid : guids) {
        // A guid that is on its way is joined, not asked for again.
        if (const auto* request = _requests.Find(guid)) {
            requests.push_back(*request);
        } else if (!_records.contains(guid) && std::ranges::find(missing, guid) == missing.end()) {
            missing.push_back(guid);
        }
    }
    if (!missing.empty()) {
        requests.push_back(RequestAsync(missing));
        // All missing guids share one task, so a later call for any of them waits for the whole
        // set of batches.
        for (const BlueprintGuid& guid : missing) _requests.Get(guid, [&] { return requests.back(); });
    }
    for (const auto& request : requests) co_await request;
}

Task<> StructureModelRecordRepo::RequestAsync(std::vector<BlueprintGuid> guids) {
    OnStartRequest();
    for (const auto& batch : Batch(guids, BlueprintsOfRequest)) {
        const auto answer = co_await _api.GetBlueprintInfoListByGuidAsync(batch);
        // The repo may have ended during the wait. The check stands before the first Add so that
        // nothing is stored then, and those who wait get the cancellation.
        if (!IsAlive()) throw OperationCancelledException();
        for (const auto& info : answer->blueprintinfolist()) {
            Add(BlueprintGuid::FromByteString(info.blueprintguidbytes()), Unmarshal(info.blueprint()));
        }
    }
    OnFinishRequest();
}

StructureModelRecordRepo::Record StructureModelRecordRepo::Add(BlueprintGuid guid, const BuildingBlueprint& blueprint) {
    // Replaces an earlier record of the guid; whoever still holds the old pointer keeps the old
    // blocks.
    return _records[guid] = std::make_shared<const StructureModelRecord>(blueprint.GetStructure());
}

StructureModelRecordRepo::Record StructureModelRecordRepo::TryGetStructure(BlueprintGuid guid) const {
    const auto found = _records.find(guid);
    return found == _records.end() ? nullptr : found->second;
}

StructureModelRecordRepo::Record StructureModelRecordRepo::TryGetStructure(const BlueprintRecord& blueprint) {
    if (blueprint.Type() != BlueprintType::Preset) return TryGetStructure(blueprint.Guid);
    // Presets are found by their key and loaded when needed, so this overload can read a file. The
    // cast throws if a record of type Preset is of another class.
    return LoadFromFile(dynamic_cast<const PresetBlueprintRecord&>(blueprint).PresetKey);
}

StructureModelRecordRepo::Record StructureModelRecordRepo::LoadFromFile(const BlueprintPresetKey& key) {
    // The lookup creates an empty entry, and null means not loaded yet. If loading throws, the
    // entry stays null and the next call tries again.
    Record& record = _presets[key];
    if (!record) {
        const BuildingBlueprint blueprint = _blueprintLoader.LoadPresetBlueprint(_presetTable[key].BuildingBlueprint);
        record = std::make_shared<const StructureModelRecord>(blueprint.GetStructure());
    }
    return record;
}

Task<std::vector<Protocol::ProtoSimpleBlueprintInfo>> GetAllBlueprintListAsync(IBlueprintApi& api, Mid owner,
                                                                               std::optional<int> maximum) {
    std::vector<Protocol::ProtoSimpleBlueprintInfo> blueprints;
    BlueprintGuid cursor;
    while (!maximum || Count(blueprints) < *maximum) {
        // With a maximum of 45 the pages are 30 and 15; without one each page asks for 30.
        const int left = maximum ? *maximum - Count(blueprints) : BlueprintsOfRequest;
        const int pageSize = std::min(left, BlueprintsOfRequest);
        const auto page = co_await api.GetOnSaleBlueprintInfoListByOwnerAsync(owner, cursor, pageSize);
        const auto& infos = page->simpleblueprintinfolist();
        blueprints.insert(blueprints.end(), infos.begin(), infos.end());
        // A short page is the last one. Leaving here also keeps back() below from being called on
        // an empty list.
        if (infos.empty() || infos.size() < pageSize) break;
        // The next page starts from the last blueprint received, so the order of the list matters.
        cursor = BlueprintGuid::FromByteString(blueprints.back().blueprintguidbytes());
    }
    co_return blueprints;
}

}
