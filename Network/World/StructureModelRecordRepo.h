#pragma once

#include <unordered_map>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/TypeKey.h"
#include "Model/Records/Caches.h"
#include "Network/Requests/JoinedRequests.h"
#include "Network/World/Fwd.h"

namespace Nimb::Data {

class BlueprintLoader;

}

namespace Nimb::Network {

// The blocks of blueprints. Nothing is forgotten until it is removed.
class StructureModelRecordRepo : public Object, public IStructureModelCache {
public:
    using Interfaces = Types<IStructureModelCache>;
    using Record = std::shared_ptr<const StructureModelRecord>;

    // Players wait between the two.
    Event<> OnStartRequest, OnFinishRequest;

    StructureModelRecordRepo(IBlueprintApi& api, const BlueprintPresetTable& presetTable,
                             const BlueprintLoader& blueprintLoader)
        : _api(api), _presetTable(presetTable), _blueprintLoader(blueprintLoader) {}

    // Then those are known that the server knows.
    Task<> GetBlueprintAsync(std::vector<BlueprintGuid> guids);
    Record Add(BlueprintGuid guid, const BuildingBlueprint& blueprint) override;
    // Null for one that is not known yet.
    Record TryGetStructure(BlueprintGuid guid) const;
    Record TryGetStructure(const BlueprintRecord& blueprint);
    Record LoadFromFile(const BlueprintPresetKey& key);
    void Remove(BlueprintGuid guid) { _records.erase(guid); }
    void Remove(const BlueprintPresetKey& key) { _presets.erase(key); }

private:
    Task<> RequestAsync(std::vector<BlueprintGuid> guids);

    IBlueprintApi& _api;
    const BlueprintPresetTable& _presetTable;
    const BlueprintLoader& _blueprintLoader;
    std::unordered_map<BlueprintGuid, Record> _records;
    std::unordered_map<BlueprintPresetKey, Record> _presets;
    JoinedRequests<BlueprintGuid, void> _requests;
};

// All that the player has on sale, or the first so many.
Task<std::vector<Protocol::ProtoSimpleBlueprintInfo>> GetAllBlueprintListAsync(
    IBlueprintApi& api, Mid owner, std::optional<int> maximum = std::nullopt);

}
