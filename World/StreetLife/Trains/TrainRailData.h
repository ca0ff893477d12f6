#pragma once

#include <optional>
#include <unordered_map>
#include <vector>

#include "Base/Records/RoadTileImport.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/Fwd.h"
#include "World/Catalogs/Fwd.h"

namespace Nimb::Game {

// Between which ends of rails a train is. The last one is missing where the track ends.
struct NodeData {
    std::optional<Vector3Int> PrevPoint, NextPoint, DoubleNextPoint;
    bool operator==(const NodeData&) const = default;
    template <class Wire>
    void Exchange(Wire& wire) {
        wire(PrevPoint, NextPoint, DoubleNextPoint);
    }
};

// The rails of all buildings, and where on them trains stand. Trains move by themselves, and ask here for their way.
class TrainRailData : public Object {
public:
    using Trains = std::vector<Handle<SceneObject>>;

    // Trains go back to where they started.
    Event<> OnReset;
    // Trains whose track has ended so far may go on.
    Event<> OnNewRails;
    // They only move while it is set.
    bool IsUpdate = true;

    explicit TrainRailData(const TrainRailCatalog& catalog) : _catalog(catalog) {}
    const TrainRailCatalog& Catalog() const { return _catalog; }

    // In place of all rails from before.
    void UpdateRail(const std::vector<TrainRailModel>& rails);
    void OnResetTrain();

    // Once, however often it is called.
    void Register(Vector3Int point, SceneObject& train);
    void UnRegister(Vector3Int point, SceneObject& train);
    void ClearRegister() { _trainRegister.clear(); }
    bool IsRegisteredPoint(Vector3Int point) const;
    const std::unordered_map<Vector3Int, Trains>& TrainRegister() const { return _trainRegister; }
    // What stands one carriage behind the train. Null when nothing ever did.
    const Trains* TryGetCarriageObject(const SceneObject& train) const;

    NodeData GetStartNodeData(const SceneObject& train) const;
    // One end of a rail further, unless the track ends there.
    NodeData GetNextNodeData(Vector3Int prevPoint, Vector3Int nextPoint) const;
    std::optional<Vector3Int> FindOnwardPoint(Vector3Int prevPoint, Vector3Int nextPoint) const;

private:
    const TrainRailCatalog& _catalog;
    // Each rail under both of its ends.
    std::unordered_multimap<Vector3Int, TrainRailModel> _rails;
    std::unordered_map<Vector3Int, Trains> _trainRegister;
};

}
