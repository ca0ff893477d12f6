#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>
#include <span>

#include "Content/Art/Blocks/BlockSettings.h"
#include "Engine/Core/Shapes.h"

namespace Nimb::Content {

namespace {

// Parts of a shell fill grid cells of four metres and hold each other. Nothing stands on those that slant.
constexpr std::array<std::string_view, 15> uprightParts{
    "cube", "half",       "column",  "cylinder",       "arch",      "stairs",     "window",   "tall_window",
    "door", "shop_front", "balcony", "shutter_window", "sign_wall", "clock_wall", "roof_flat"};
constexpr std::array<std::string_view, 8> slantedParts{"cone",       "dome",       "slope",       "low_slope",
                                                       "roof_slope", "roof_ridge", "roof_corner", "roof_peak"};

// Also in its colours.
bool IsOneOf(std::string_view name, std::span<const std::string_view> shapes) {
    return std::ranges::any_of(shapes, [&](std::string_view shape) {
        return name.starts_with(shape) && (name.size() == shape.size() || name[shape.size()] == '_');
    });
}

struct Hit {
    float Distance = std::numeric_limits<float>::infinity();
    Vector3 Normal;
};

Hit Cast(const Model& model, const Ray& ray) {
    Hit nearest;
    const std::vector<std::uint32_t>& triangles = model.Triangles();
    for (std::size_t i = 0; i < triangles.size(); i += 3) {
        const Vector3 corner = model.Vertices()[triangles[i]];
        const Vector3 across = model.Vertices()[triangles[i + 1]] - corner;
        const Vector3 along = model.Vertices()[triangles[i + 2]] - corner;
        const Vector3 from = ray.Origin - corner, side = Cross(ray.Direction, along), top = Cross(from, across);
        const float scale = Dot(across, side);
        if (std::abs(scale) < 1e-6f) continue;
        const float u = Dot(from, side) / scale, v = Dot(ray.Direction, top) / scale;
        const float distance = Dot(along, top) / scale;
        if (u < 0 || v < 0 || u + v > 1 || distance < 0 || distance > nearest.Distance) continue;
        nearest = {distance, model.Normals()[triangles[i]]};
    }
    return nearest;
}

// Nothing stands out of most of that square metre.
bool IsFlat(const Model& model, Vector3 middle, Vector3 outward) {
    constexpr float away = 8;
    const Vector3 right = outward.x == 0 ? Vector3::Right : Vector3::Forward;
    const Vector3 up = outward.y == 0 ? Vector3::Up : Vector3::Forward;
    constexpr std::array<Vector2, 5> places{{{0, 0}, {-0.3f, -0.3f}, {-0.3f, 0.3f}, {0.3f, -0.3f}, {0.3f, 0.3f}}};
    return std::ranges::count_if(places, [&](Vector2 place) {
               const Vector3 target = middle + right * place.x + up * place.y;
               const Hit hit = Cast(model, {target + outward * away, -outward});
               const float gap = hit.Distance - away;
               return gap > -0.05f && gap < 0.25f && Dot(hit.Normal, outward) > 0.9f;
           }) > 3;
}

// A cell of the box, or of one of its sides. The numbers are in the order X, Z, Y.
using Cell = std::array<int, 3>;

struct Side {
    std::size_t Axis;
    bool IsFar;
    Vector3 Outward;
};
constexpr std::array<Side, 5> sides{{{2, true, Vector3::Up},
                                     {0, false, Vector3::Left},
                                     {0, true, Vector3::Right},
                                     {1, false, Vector3::Back},
                                     {1, true, Vector3::Forward}}};

class Shape {
public:
    Shape(std::string_view name, const Model& model)
        : _name(name),
          _model(model),
          _isTrack(name.starts_with("track")),
          _isTrain(name == "locomotive" || name == "wagon"),
          _isUpright(IsOneOf(name, uprightParts)),
          _isPart(_isUpright || IsOneOf(name, slantedParts)) {
        const Vector3 min = model.Bounds().Min(), max = model.Bounds().Max();
        Measure(0, {min.x, max.x});
        Measure(1, {min.z, max.z});
        _size[2] = _collisionSize[2] = std::clamp(static_cast<int>(std::ceil(max.y - 0.5f)), 1, 8);
    }

    std::string Describe() const {
        return fmt::format(R"({{"Key":"{}","IsBuildingPart":{},"HardMagnets":[{}{}],"RotationalSymmetryOrder":"{}",
"Size":{},"CollisionSize":{},"Offset":{},"RootPoints":{},"SoftMagnets":{}}})",
                           _name, _isPart, _isUpright ? R"("Up",)" : "",
                           _isPart ? R"("Forward","Back","Left","Right")" : "", Symmetry(), _size, _collisionSize,
                           _offset, _isPart ? std::vector<Cell>() : RootPoints(), SoftMagnets());
    }

private:
    // What sticks out a little, such as a sill, takes no room. Parts lie somewhere in their grid cell.
    void Measure(std::size_t axis, Vector2 reach) {
        // The pole of a flag stands where four cells meet, as the tips of roofs do.
        // Tracks and trains can only meet where all are as wide as a curve.
        const int least = _isTrack || _isTrain ? 4 : _name == "flag" ? 2 : 1;
        _size[axis] = std::clamp(static_cast<int>(std::ceil(2 * std::max(-reach.x, reach.y) - 0.65f)), least, 4);
        const int room = _isPart ? 4 : _size[axis];
        const Vector2 taken =
            (_isPart ? reach : ReachNearGround(axis)) + Vector2{1, 1} * (static_cast<float>(room) / 2);
        _offset[axis] = std::clamp(static_cast<int>(std::floor(taken.x + 0.35f)), 0, room - 1);
        const int end = std::clamp(static_cast<int>(std::ceil(taken.y - 0.35f)), _offset[axis] + 1, room);
        _collisionSize[axis] = _isPart ? _size[axis] : end - _offset[axis];
        _min[axis] = static_cast<float>(_isPart ? _offset[axis] : 0) - static_cast<float>(room) / 2;
    }
    // The crown of a tree and the cloth of a flag keep nobody off.
    Vector2 ReachNearGround(std::size_t axis) const {
        Vector2 reach{0, 0};
        for (const Vector3 vertex : _model.Vertices()) {
            if (vertex.y > 1.2f) continue;
            const float place = axis == 0 ? vertex.x : vertex.z;
            reach = {std::min(reach.x, place), std::max(reach.y, place)};
        }
        return reach;
    }

    Vector3 MiddleOf(const Cell& cell) const {
        const auto at = [&](std::size_t axis) { return _min[axis] + static_cast<float>(cell[axis]) + 0.5f; };
        return {at(0), at(2), at(1)};
    }

    template <class Use>
    void ForEachCell(int height, Use use) const {
        for (int y = 0; y < height; ++y) {
            for (int x = 0; x < _size[0]; ++x) {
                for (int z = 0; z < _size[1]; ++z) use(Cell{x, z, y});
            }
        }
    }

    // Where it touches the ground: a tree stands on its trunk.
    std::vector<Cell> RootPoints() const {
        // Over a door there is wall at the corners only.
        if (_name.starts_with("awning")) return {{0, 1, -1}, {3, 1, -1}};
        std::vector<Cell> roots;
        ForEachCell(1, [&](const Cell& cell) {
            const bool touches = _isTrain ? !IsLeftOut(cell) : TouchesGround(MiddleOf(cell));
            if (touches) roots.push_back({cell[0], cell[1], -1});
        });
        // Legs may be too thin to be found.
        if (roots.empty() && !_isPart) roots.push_back({_size[0] / 2, _size[1] / 2, -1});
        return roots;
    }
    // Two opposite corners of trains and of straight tracks, so that they only fit together middle on middle and one
    // along the other, as trains need it to run. Curves hold no trains.
    bool IsLeftOut(const Cell& cell) const {
        const bool isCorner = cell[0] % 3 == 0 && cell[1] % 3 == 0;
        return isCorner && (_name == "track_curve" || cell[0] == cell[1]);
    }
    bool TouchesGround(Vector3 middle) const {
        const float bottom = _model.Bounds().Min().y;
        for (float x = -0.45f; x < 0.5f; x += 0.1f) {
            for (float z = -0.45f; z < 0.5f; z += 0.1f) {
                const Vector3 below{middle.x + x, bottom - 1, middle.z + z};
                if (Cast(_model, {below, Vector3::Up}).Distance < 1.15f) return true;
            }
        }
        return false;
    }

    // Where decorations stand or hang: on flat tops, and on the walls of a shell.
    std::vector<Cell> SoftMagnets() const {
        std::vector<Cell> magnets;
        if (_name.starts_with("roof_peak")) return {{1, 1, -2}, {1, 2, -2}, {2, 1, -2}, {2, 2, -2}};
        if (_isPart && !_isUpright) return magnets;
        // Wheels need no more than rails, and ladders no more than ladders.
        const bool carries = _isTrack || _name == "ladder";
        ForEachCell(_size[2], [&](const Cell& cell) {
            for (const Side& side : std::span(sides).first(_isPart ? sides.size() : 1)) {
                if (cell[side.Axis] != (side.IsFar ? _size[side.Axis] - 1 : 0)) continue;
                if (_isTrack && IsLeftOut(cell)) continue;
                if (!carries && !IsFlat(_model, MiddleOf(cell) + side.Outward * 0.5f, side.Outward)) continue;
                magnets.push_back(cell);
                magnets.back()[side.Axis] = side.IsFar ? -2 : -1;
            }
        });
        return magnets;
    }

    std::string_view Symmetry() const {
        const auto corners = Corners(0);
        return corners == Corners(1) ? "Four" : corners == Corners(2) ? "Two" : "None";
    }
    // In centimetres and with their colours, once the model has turned.
    std::vector<std::array<int, 5>> Corners(int quarterTurns) const {
        std::vector<std::array<int, 5>> corners;
        const auto round = [](float value) { return static_cast<int>(std::round(value * 100)); };
        for (std::size_t i = 0; i < _model.Vertices().size(); ++i) {
            Vector3 place = _model.Vertices()[i];
            for (int turn = 0; turn < quarterTurns; ++turn) place = {place.z, place.y, -place.x};
            const Vector2 uv = _model.Uv()[i] * 10;
            corners.push_back({round(place.x), round(place.y), round(place.z), round(uv.x), round(uv.y)});
        }
        std::ranges::sort(corners);
        return corners;
    }

    std::string_view _name;
    const Model& _model;
    bool _isTrack, _isTrain, _isUpright, _isPart;
    Cell _size{}, _collisionSize{};
    // In the grid cell; for decorations that of what collides, in their own box.
    std::array<int, 2> _offset{};
    std::array<float, 3> _min{};
};

}

std::string DescribeBlockTemplates(const BlockModels& models) {
    std::vector<std::string> shapes;
    for (const auto& [name, model] : models) shapes.push_back(Shape(name, model).Describe());
    return fmt::format(R"({{"Templates":[{}]}})", fmt::join(shapes, ",\n"));
}

}
