/*
 * Keeps the rails as a graph of grid points and answers which points a train passes next.
 * UpdateRail replaces the graph, and the node queries walk it one rail at a time through
 * FindOnwardPoint. Apart from that, a register notes which trains occupy which point; it holds
 * handles, so trains may be destroyed while they are listed.
 */
#include "World/StreetLife/Trains/TrainRailData.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger trainRailDataLogger{"TrainRailData"};

// Along the train, in metres.
constexpr float CarriageLength = 6;
constexpr float HalfRailLength = 2;

// A negative distance lies behind the train. The result is a grid point, as the maps are keyed by
// those.
Vector3Int PointAlong(const SceneObject& train, float distance) {
    const Transform& transform = train.GetTransform();
    return TrainRailModel::Float3ToVector3Int(transform.Position() + transform.Forward() * distance);
}

}

void TrainRailData::UpdateRail(const std::vector<TrainRailModel>& rails) {
    _rails.clear();
    for (const TrainRailModel& rail : rails) {
        _rails.emplace(rail.NodePointA, rail);
        _rails.emplace(rail.NodePointB, rail);
    }
    // Last, so that listeners asking for their way already find the new rails.
    OnNewRails();
}

void TrainRailData::OnResetTrain() {
    // Cleared before the event, or points that trains register while handling it would be lost
    // again.
    ClearRegister();
    OnReset();
}

void TrainRailData::Register(Vector3Int point, SceneObject& train) {
    Trains& trains = _trainRegister[point];
    // Taking the train out first keeps it from being listed twice.
    std::erase(trains, &train);
    trains.emplace_back(train);
}

void TrainRailData::UnRegister(Vector3Int point, SceneObject& train) {
    const auto found = _trainRegister.find(point);
    if (found == _trainRegister.end()) return trainRailDataLogger.Error("UnRegister");
    // The point keeps its entry even when the list becomes empty, so later calls for it log no
    // error.
    std::erase(found->second, &train);
}

bool TrainRailData::IsRegisteredPoint(Vector3Int point) const {
    const auto found = _trainRegister.find(point);
    // Handles of destroyed trains stay in the list but turn false, so a list that isn't empty
    // proves nothing.
    return found != _trainRegister.end() &&
           std::ranges::any_of(found->second, [](const auto& train) { return static_cast<bool>(train); });
}

const TrainRailData::Trains* TrainRailData::TryGetCarriageObject(const SceneObject& train) const {
    const auto found = _trainRegister.find(PointAlong(train, -CarriageLength));
    return found == _trainRegister.end() ? nullptr : &found->second;
}

NodeData TrainRailData::GetStartNodeData(const SceneObject& train) const {
    const Vector3Int behind = PointAlong(train, -HalfRailLength), ahead = PointAlong(train, HalfRailLength);
    return {behind, ahead, FindOnwardPoint(behind, ahead)};
}

NodeData TrainRailData::GetNextNodeData(Vector3Int prevPoint, Vector3Int nextPoint) const {
    const auto onward = FindOnwardPoint(prevPoint, nextPoint);
    if (!onward) return {prevPoint, nextPoint, std::nullopt};
    return {nextPoint, onward, FindOnwardPoint(nextPoint, *onward)};
}

std::optional<Vector3Int> TrainRailData::FindOnwardPoint(Vector3Int prevPoint, Vector3Int nextPoint) const {
    const auto [first, last] = _rails.equal_range(nextPoint);
    // Where several rails lead on, the first match in the map's order is taken.
    for (auto rail = first; rail != last; ++rail) {
        const Vector3Int pointA = rail->second.NodePointA, pointB = rail->second.NodePointB;
        // The one that it came by leads back.
        if (pointA == nextPoint && pointB != prevPoint) return pointB;
        if (pointB == nextPoint && pointA != prevPoint) return pointA;
    }
    return std::nullopt;
}

}
