#include "Engine/Physics/MotorMove.h"

#include <algorithm>
#include <cmath>

#include "Engine/Physics/Queries.h"

namespace Nimb::Engine {

namespace {

// What stays free between the capsule and the world, so that the next sweep does not begin inside of it.
constexpr float Skin = 0.01f;
constexpr int MostSlides = 5;
constexpr int MostRecoveries = 4;
// How much a normal has to point up or down to count as ground or ceiling.
constexpr float Upright = 0.5f;
// The same for an edge that the round end of the capsule rests on.
constexpr float Carrying = 0.2f;
// How far onto a step even the slowest walker gets at once, so that the step carries it.
constexpr float Foothold = 0.05f;

Vector3 Flat(Vector3 v) { return {v.x, 0, v.z}; }

}

MotorMove::MotorMove(const CharacterMotor& motor, const btConvexShape& capsule, Vector3 center)
    : _motor(motor), _capsule(capsule), _filter{AllLayers, Triggers::Ignored, &motor}, _center(center) {}

void MotorMove::Run(Vector3 way) {
    Recover();
    // Each by itself, so that the pull that keeps a walker on the ground does not slow it down on slopes.
    Go({0, std::max(way.y, 0.0f), 0});
    Go(Flat(way));
    Go({0, std::min(way.y, 0.0f), 0});
}

void MotorMove::Go(Vector3 rest) {
    _walls.clear();
    for (int i = 0; i < MostSlides && rest.SquaredLength() > 1e-10f; ++i) {
        const Vector3 start = _center;
        const std::optional<RaycastHit> hit = Advance(rest);
        if (!hit) return;
        Touch(*hit);
        rest = rest - (_center - start);
        if (rest.x == 0 && rest.z == 0 && Stands(*hit)) {
            _flags |= CollisionBelow;
            return;
        }
        if (!IsWalkable(hit->Normal) && ClimbStep(Flat(rest), *hit)) return;
        rest = Slide(rest, *hit);
        _walls.push_back(hit->Normal);
    }
}

void MotorMove::Recover() {
    for (int i = 0; i < MostRecoveries; ++i) {
        Vector3 push;
        auto& shape = const_cast<btConvexShape&>(_capsule);
        Queries::VisitContacts(shape, ToBullet(_center, Quaternion::Identity), _filter,
                               [&](const Queries::Contact& contact) {
                                   const Vector3 out = contact.Normal * (Skin - contact.Distance);
                                   if (out.SquaredLength() > push.SquaredLength()) push = out;
                               });
        if (push == Vector3::Zero) return;
        _center += push;
    }
}

std::optional<RaycastHit> MotorMove::Advance(Vector3 way) {
    const float length = way.Length();
    if (!(length > 0)) return {};
    const btTransform place = ToBullet(_center, Quaternion::Identity);
    // What is only just out of reach counts as touched, or rounding would decide who stands on the ground.
    const Vector3 reach = way * (1 + Skin / length);
    std::optional<RaycastHit> hit = Queries::Sweep(_capsule, place, reach, _filter, Queries::StartContacts::Reported);
    const float distance = hit ? std::clamp(hit->Distance - Skin, 0.0f, length) : length;
    _center += way * (distance / length);
    return hit;
}

Vector3 MotorMove::Slide(Vector3 rest, const RaycastHit& hit) const {
    const Vector3 normal = hit.Normal;
    Vector3 slide = ProjectOnPlane(rest, normal);
    if (IsWalkable(normal)) {
        // Uphill as fast as on the flat.
        slide = {rest.x, -(normal.x * rest.x + normal.z * rest.z) / normal.y, rest.z};
    } else if (normal.y > 0 && slide.y > 0) {
        // Steep ground is a wall to whoever wants to get up there.
        slide = ProjectOnPlane(Flat(rest), Flat(normal).Normalized());
    }
    for (const Vector3& wall : _walls) {
        if (Dot(slide, wall) >= 0) continue;
        const Vector3 crease = Cross(wall, normal).Normalized();
        slide = crease * Dot(rest, crease);
    }
    return slide;
}

bool MotorMove::ClimbStep(Vector3 rest, const RaycastHit& hit) {
    const bool isOnGround = _motor.IsGrounded() || (_flags & CollisionBelow) != 0;
    if (!isOnGround || !(_motor.StepOffset > 0) || rest.SquaredLength() < 1e-10f) return false;
    // The round end of the capsule touches edges that are higher than it may climb.
    const float limit = FootOf(hit) + _motor.StepOffset + Skin;
    MotorMove step(_motor, _capsule, _center);
    step.Advance(Vector3::Up * (limit - LowestPoint()));
    const Vector3 raised = step._center;
    step.Advance(rest.Normalized() * std::max(rest.Length(), Foothold));
    if (Distance(step._center, raised) < Skin) return false;
    const std::optional<RaycastHit> ground = step.Advance({0, _center.y - raised.y, 0});
    if (!ground || ground->Point.y > limit || !step.Stands(*ground)) return false;
    _center = step._center;
    Touch(*ground);
    _flags |= CollisionBelow;
    return true;
}

float MotorMove::LowestPoint() const {
    btVector3 lowest;
    btVector3 highest;
    _capsule.getAabb(btTransform::getIdentity(), lowest, highest);
    return _center.y + static_cast<float>(lowest.y());
}

// On a slope the ground before a step lies higher than the lowest point of the capsule, which touches it behind. A
// ledge before a wall is no such ground.
float MotorMove::FootOf(const RaycastHit& step) const {
    const float lowest = LowestPoint();
    const auto findGround = [&](Vector3 place) {
        const Ray down{{place.x, _center.y, place.z}, Vector3::Down};
        return Physics::Raycast(down, 2 * (_center.y - lowest), _filter);
    };
    const Vector3 before = step.Point + Flat(step.Normal).Normalized() * Skin;
    const std::optional<RaycastHit> below = findGround(_center), ahead = findGround(before);
    if (!below || !ahead || !IsWalkable(below->Normal)) return lowest;
    const float slope = below->Point.y - Dot(below->Normal, Flat(before - below->Point)) / below->Normal.y;
    return std::max(lowest, std::min(slope, ahead->Point.y));
}

void MotorMove::Touch(const RaycastHit& hit) {
    _flags |= hit.Normal.y > Upright ? CollisionBelow : hit.Normal.y < -Upright ? CollisionAbove : CollisionSides;
    const auto isKnown = [&](const Hit& other) { return other.How.Collider == hit.Collider; };
    if (std::ranges::none_of(_touched, isKnown)) _touched.push_back({hit.Collider, hit});
}

bool MotorMove::IsWalkable(Vector3 normal) const {
    return normal.y >= std::cos(_motor.SlopeLimit * DegreesToRadians) - 1e-4f;
}

bool MotorMove::Stands(const RaycastHit& hit) const {
    return IsWalkable(hit.Normal) || (hit.Normal.y > Carrying && IsWalkable(GroundNormal(hit)));
}

// On an edge the capsule's normal leans; that of the surface behind the edge tells what one would stand on.
Vector3 MotorMove::GroundNormal(const RaycastHit& hit) const {
    const Vector3 inward = Flat(hit.Normal).Normalized() * -Skin;
    const Ray down{hit.Point + inward + Vector3::Up * Skin * 5, Vector3::Down};
    const std::optional<RaycastHit> surface = Physics::Raycast(down, Skin * 10, _filter);
    return surface ? surface->Normal : hit.Normal;
}

}
