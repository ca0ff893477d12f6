#include "Features/PipoControl/Start/PipoStartPositionCalculator.h"

#include <algorithm>
#include <limits>

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Numbers/Vectors.h"
#include "Data/Structures/VillageFiles.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Model/Records/Blueprints/SegmentRoughHeightCalculator.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

namespace {

// Room for himself, so that no wall is at his side.
constexpr float margin = 1.5f;
// How much has to be free between the camera and him, before him, and beside both.
constexpr float roomBehind = 12, roomAhead = 5, sideRoom = 1.5f;

// Within the chunk, away from its edges.
Vector2 MoveInto(const Rect& chunk, Vector2 point) {
    const Vector2 min = chunk.Min() + Vector2::One * margin, max = chunk.Max() - Vector2::One * margin;
    return {std::clamp(point.x, min.x, max.x), std::clamp(point.y, min.y, max.y)};
}

Vector2 FindPlaceBesideHome(const VillageRecord& village, Vector2 wish) {
    const auto home = village.SegmentRecordSet.Signature();
    if (!home) return wish;
    const Rect area = home->Rect.ToUnit();
    return {area.Center().x, area.Min().y - margin};
}

// How far one gets from there before a building begins, up to the length.
float RoomTo(const std::vector<Rect>& buildings, Vector2 place, Vector2 direction, float length) {
    constexpr float step = 1;
    const auto isBuilt = [&](Vector2 point) {
        return std::ranges::any_of(buildings,
                                   [&](const Rect& area) { return SqrDistance(area, point) < sideRoom * sideRoom; });
    };
    // He himself may stand close to a wall.
    for (float way = sideRoom + step; way < length; way += step) {
        if (isBuilt(place + direction * way)) return way;
    }
    return length;
}

// The nearest one to the wish at which he sees himself and the way, or that with the most room.
float FindClearSpin(const VillageRecord& village, Vector2 place, float wish) {
    constexpr float turn = 30;
    std::vector<Rect> buildings;
    for (const auto& segment : village.SegmentRecordSet) buildings.push_back(segment->Rect.ToUnit());
    float best = wish, most = 0;
    for (const int turns : {0, 1, -1, 2, -2, 3, -3, 4, -4, 5, -5, 6}) {
        const float spin = wish + turn * static_cast<float>(turns);
        const Vector3 forward = Quaternion::Euler(0, spin, 0) * Vector3::Forward;
        const Vector2 ahead{forward.x, forward.z};
        const float room = RoomTo(buildings, place, -ahead, roomBehind) + RoomTo(buildings, place, ahead, roomAhead);
        if (room <= most) continue;
        most = room;
        best = spin;
    }
    return best;
}

Vector2 FindFreePlace(const VillageRecord& village, const VillageLayout& layout, Vector2 wish) {
    const auto isBuilt = [&](const CChunk2& chunk) {
        return std::ranges::any_of(village.SegmentRecordSet,
                                   [&](const auto& segment) { return segment->Rect.Contains(chunk); });
    };
    float distance = std::numeric_limits<float>::max();
    // Where no free land is left.
    Vector2 nearest = FindPlaceBesideHome(village, wish);
    for (const CChunk2& chunk : village.SiteCleanRecordSet.GetOwnedChunks(layout)) {
        const Rect area = CChunkRect(chunk, UChunk2(1, 1)).ToUnit();
        const float own = SqrDistance(area, wish);
        if (own >= distance || isBuilt(chunk)) continue;
        distance = own;
        nearest = area.Contains(wish) ? wish : MoveInto(area, wish);
    }
    return nearest;
}

}

PipoStartPose PipoStartPositionCalculator::CalcStartPositionAndRotation(StartingPositionType type,
                                                                        const VillageRecord& village) {
    return type == StartingPositionType::Airport ? AtAirport(village) : AtCamera(village);
}

PipoStartPose PipoStartPositionCalculator::AtAirport(const VillageRecord& village) const {
    const auto port = village.SegmentRecordSet.TryGetFirst(BuildingKeys::SpacePort);
    const bool hasPort = port && port->IsRunning();
    const auto segment = hasPort ? port : village.SegmentRecordSet.Signature();
    if (!segment) return AtCamera(village);
    const Vector3 center = _coordTranslator.ToFloating(segment->Center()).ToUnit3F();
    const Quaternion rotation = Quaternion::Euler(0, 90 * static_cast<float>(segment->RotationCW), 0);
    if (!hasPort) {
        // So that he lands on the home even once it is as high as it gets.
        constexpr float above = 10;
        const BuildingLevelKey highest{BuildingKeys::Home, _buildings.GetMaxLevel(BuildingKeys::Home)};
        return {center + Vector3::Up * (_heights.Calculate(highest) + above), rotation};
    }
    constexpr float metersPerChunkAhead = 4;
    const bool isSideways = static_cast<int>(segment->RotationCW) % 2 != 0;
    const auto length = static_cast<float>((isSideways ? segment->Size().X : segment->Size().Z).GetValue());
    return {center + rotation * Vector3::Forward * (length * metersPerChunkAhead), rotation};
}

PipoStartPose PipoStartPositionCalculator::AtCamera(const VillageRecord& village) const {
    const Vector2 cellMin = _coordTranslator.ToFloating(village.CellCoord()).Min().ToUnit2F();
    const Vector2 wish = _cameraArm.RootPosition().ToUnit2() - cellMin;
    const Vector2 place = FindFreePlace(village, _layouts[village.LayoutName()], wish);
    return {XZ(place + cellMin).X0Z(), Quaternion::Euler(0, FindClearSpin(village, place, _cameraArm.RootSpin()), 0)};
}

}
