/*
 * Collects the rails of all buildings and hands them to TrainRailData in one go. Events start both
 * the laying and the reset of trains. Each block whose key has a rail shape yields one rail, moved
 * from block to building to world space.
 */
#include "World/StreetLife/Trains/TrainRailFactory.h"

#include "Engine/Objects/Transform.h"
#include "Model/Events/GameEventBus.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/Components/Blocks.h"
#include "World/StreetLife/Trains/TrainRailData.h"

namespace Nimb::Game {

namespace {

TrainRailModel LayRail(const TrainRail& rail, const BlockPlacement& block, const Transform& building) {
    const Vector3Int position = TrainRailModel::Float3ToVector3Int(building.TransformPoint(block.Pos.ToUnit()));
    // The block's own turn applies first, then that of its building.
    const Quaternion turn = building.Rotation() * FixedRotation(block.Rot).ToRotation();
    const auto end = [&](Vector3Int offset) {
        // Turning leaves fractions, so the ends are brought back to grid points. Rails only join
        // where these are exactly equal.
        return TrainRailModel::Float3ToVector3Int(turn * ToFloat(offset) + ToFloat(position));
    };
    return {position, end(rail.OffsetPointA), end(rail.OffsetPointB)};
}

}

void TrainRailFactory::OnCreate() {
    _buildings = Query(With<const BlockBufferElement, const Transform>());
    _subscriptions += _events.OnFireCreateTrainNode.Subscribe([this] { Create(); });
    _subscriptions += _events.OnFireResetTrain.Subscribe([this] { ResetTrain(); });
}

void TrainRailFactory::Create() {
    std::vector<TrainRailModel> rails;
    const auto& shapes = _data.Catalog().TrainRails;
    _buildings.ForEach([&](const std::vector<BlockBufferElement>& blocks, const Handle<Transform>& building) {
        if (!building) return;
        for (const BlockBufferElement& block : blocks) {
            // Blocks still shown as a construction box carry no rail.
            const TrainRail* shape = block.UseConstructionBox ? nullptr : shapes.Find(block.Key);
            if (shape) rails.push_back(LayRail(*shape, block.Placement, *building));
        }
    });
    // Called even with an empty list, so that the rails of removed buildings disappear.
    _data.UpdateRail(rails);
}

void TrainRailFactory::ResetTrain() { _data.OnResetTrain(); }

}
