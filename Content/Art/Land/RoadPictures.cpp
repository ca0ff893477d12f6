/*
 * Paints the road tiles and their pavements in three styles. The shapes are distance functions,
 * negative inside, which a painting fills with ink one over the other, so later fills cover
 * earlier ones. A road shape is a sum of side bits: arms are measured by turning the place back to
 * +X, while the bend has its own arc around a corner of the tile. RoadStyles hands out the paint
 * functions of each style. Lines that cross the edge of a tile are placed so that they go on in
 * the next one.
 */
#include "Content/Art/Land/RoadPictures.h"

#include <algorithm>
#include <cmath>

#include "Content/Art/Land/Land.h"

namespace Nimb::Content {

namespace {

constexpr Ink asphalt = 0x9BA0AB, roadPaint = 0xF5F0E1, cobble = 0xDCCBAC, dirt = 0xE2C698;
// Sums of side bits: 5 is -X and +X, 3 is -X and -Z. The bend therefore turns around the corner
// between those two sides.
constexpr int straight = 5, bend = 3;
constexpr Vector2 bendCenter{-HalfTile, -HalfTile};

// Calls for each side on which the shape goes on, with a turn that leads there from +X.
void ForEachArm(int shape, FunctionRef<void(int quarterTurns)> call) {
    for (const auto& [side, turns] : {std::pair{4, 0}, {8, 1}, {1, 2}, {2, 3}}) {
        if (shape & side) call(turns);
    }
}
// Back to +X.
Vector2 TurnBack(Vector2 place, int quarterTurns) {
    // One turn takes +Z to +X: (0, 6) becomes (6, 0). The side -X needs two turns and -Z three, as
    // listed in ForEachArm.
    for (; quarterTurns > 0; --quarterTurns) place = {place.y, -place.x};
    return place;
}

// Outside of the lanes.
float WayDistance(Vector2 place, int shape, float halfWidth) {
    // The middle of the bend is an arc of radius 6 around the corner, which meets both sides of
    // the tile in their middle.
    if (shape == bend) return std::abs((place - bendCenter).Length() - HalfTile) - halfWidth;
    // The circle rounds off dead ends, and is all there is of shape 0.
    float nearest = Shapes::Circle(place, {}, halfWidth);
    ForEachArm(shape, [&](int turns) {
        // Each arm reaches from the centre to 8, beyond the edge of the tile at 6, so that its end
        // never shows.
        nearest = std::min(nearest, Shapes::Box(TurnBack(place, turns), {4, 0}, {4, halfWidth}));
    });
    return nearest;
}

// The same between pavements, whose outer corners are as round as a dead end.
float PavedDistance(Vector2 place, int shape, float halfWidth) {
    if (shape != bend) return WayDistance(place, shape, halfWidth);
    const float outer = HalfTile + halfWidth, inner = HalfTile - halfWidth;
    // The larger of two distances keeps only what lies in both: inside the rounded square and
    // outside the inner circle.
    return std::max(Shapes::Box(place, bendCenter, {outer, outer}, halfWidth), inner - (place - bendCenter).Length());
}

float DashDistance(Vector2 place, int shape) {
    constexpr float halfWidth = 0.17f, halfLength = 0.85f;
    // Shapes without dashes keep this 100, far outside, so nothing is painted.
    float nearest = 100;
    const auto add = [&](float distance) { nearest = std::min(nearest, distance); };
    if (shape == bend) {
        for (const float middle : {15.0f, 45.0f, 75.0f})
            add(Shapes::Arc(place, bendCenter, HalfTile, middle - 7, middle + 7, halfWidth));
    } else if (shape == straight || shape == 1) {
        ForEachArm(shape, [&](int turns) {
            // Dashes at 1.5 and 4.5 are 3 apart, and so are those on both sides of a tile edge. In
            // a bend they are 30 degrees apart and start 15 from the edge, for the same reason.
            for (const float middle : {1.5f, 4.5f})
                add(Shapes::Box(TurnBack(place, turns), {middle, 0}, {halfLength, halfWidth}, 0.1f));
        });
    }
    return nearest;
}

// Stripes for those who walk across at the ends of the arms, or in the middle.
float ZebraDistance(Vector2 place, float along) {
    float nearest = 100;
    // Five stripes, 0.76 wide with gaps of 0.74. The outer ones end at 3.38, short of the kerb at
    // 3.65.
    for (float across = -3; across <= 3; across += 1.5f)
        nearest = std::min(nearest, Shapes::Box(place, {along, across}, {0.95f, 0.38f}, 0.08f));
    return nearest;
}

Painting PaintAsphalt(int shape, int variation) {
    Painting painting(RoadPixels, Tile, asphalt);
    painting.FillAll(asphalt)
        .Tint([](Vector2 place, Color before) {
            // The shifted place runs from 0 to 12, which times 1.5 is 0 to 18, the number passed
            // to SoftNoise. Change both together.
            const float grain = SoftNoise((place + Vector2{HalfTile, HalfTile}) * 1.5f, 18) - 0.5f;
            return (before * (1 + 0.035f * grain)).WithAlpha(1);
        })
        .Fill(Darker(asphalt, 0.12f), [&](Vector2 place) { return -PavedDistance(place, shape, 3.65f); }, 0.55f, 0.3f);
    if (variation != 1) painting.Fill(roadPaint, [&](Vector2 place) { return DashDistance(place, shape); });
    if (variation == 2) {
        const Vector2 lid{0.4f, 2};
        painting.Fill(Darker(asphalt, 0.35f), [&](Vector2 place) { return Shapes::Circle(place, lid, 0.62f); })
            .Fill(Darker(asphalt, 0.2f), [&](Vector2 place) { return Shapes::Circle(place, lid, 0.45f); });
    }
    if (variation == 3) {
        // Wipes the dashes away first, or they would show beside the stripes. Those at 1.5 reach
        // to 2.35, so a stub beyond 1.9 stays.
        painting.Fill(asphalt, [](Vector2 place) { return Shapes::Box(place, {}, {1.9f, 1}); })
            .Fill(roadPaint, [](Vector2 place) { return ZebraDistance(place, 0); });
    }
    if (shape == 7 || shape == 15) {
        ForEachArm(shape, [&](int turns) {
            // The stripes lie from 4.05 to 5.95 on each arm, between the crossing itself and the
            // edge of the tile.
            painting.Fill(roadPaint, [&](Vector2 place) { return ZebraDistance(TurnBack(place, turns), 5); });
        });
    }
    return painting;
}

// Rows of stones, each with a tone of its own.
Color Cobbled(Vector2 place, Color before) {
    constexpr float height = 0.75f, width = 1;
    // The shift keeps all values positive, so that the casts below round down.
    const Vector2 from = place + Vector2{HalfTile, HalfTile};
    const int row = static_cast<int>(from.y / height);
    const float along = from.x / width + (row % 2 ? 0.5f : 0.0f);
    // Odd rows are moved by half a stone. Their last half has number 12, which becomes 0 and so
    // gets the tone of the first half, and the stone looks whole across two tiles. The 16 rows are
    // even in number, so the pattern also goes on upwards.
    const int stone = static_cast<int>(along) % static_cast<int>(Tile / width);
    const Vector2 within{(along - std::floor(along) - 0.5f) * width,
                         (from.y / height - static_cast<float>(row) - 0.5f) * height};
    const float edge = Shapes::Box(within, {}, {width / 2 - 0.05f, height / 2 - 0.05f}, 0.2f);
    const float joint = std::clamp(edge / 0.08f + 0.5f, 0.0f, 1.0f);
    const float tone = 0.95f + 0.08f * Speckle(stone, row) - 0.11f * joint;
    return (before * tone).WithAlpha(before.a);
}

Painting PaintCobble(int shape, int variation) {
    Painting painting(RoadPixels, Tile, cobble);
    painting.FillAll(cobble);
    const auto ring = [&](Ink ink, float radius, float halfWidth) {
        painting.Fill(ink, [&](Vector2 place) { return std::abs(place.Length() - radius) - halfWidth; });
    };
    if (shape == 15 || shape == 7 || variation == 3) {
        ring(Lighter(cobble, 0.35f), 2.6f, 0.3f);
        // With a radius of 0 the ring is a full disc.
        ring(Inks::Brick, 0, 0.9f);
    }
    if (variation == 2) painting.Fill(Lighter(cobble, 0.3f), [](Vector2 place) { return std::abs(place.y) - 0.4f; });
    const auto gutter = [&](Vector2 place) { return std::abs(PavedDistance(place, shape, 3.5f)) - 0.22f; };
    // Cobbled comes last, so that rings, stripe and gutter are cut into stones as well. In
    // variation 1 the gutter has no strength.
    painting.Fill(Darker(cobble, 0.18f), gutter, variation == 1 ? 0.0f : 0.8f).Tint(&Cobbled);
    return painting;
}

Painting PaintDirt(int shape, int variation) {
    Painting painting(RoadPixels, Tile, dirt);
    const auto edge = [&](Vector2 place) {
        const Vector2 from = place + Vector2{HalfTile, HalfTile};
        // Noise from 0 to 1 moves the edge by up to 0.45 either way.
        return WayDistance(place, shape, 3.5f) + SoftNoise(from / 1.5f, 8) * 0.9f - 0.45f;
    };
    // The darker ink reaches 0.25 further and the plain one goes on top, which leaves a soft rim.
    // Nothing fills the whole tile here, unlike in the other two styles.
    painting.Fill(
                Darker(dirt, 0.1f), [&](Vector2 place) { return edge(place) - 0.25f; }, 0.8f, 0.7f)
        .Fill(dirt, edge, 1, 0.4f);
    // Two wheels in the middle of each lane.
    const auto tracks = [&](Vector2 place) { return std::abs(std::abs(WayDistance(place, shape, 2)) - 0.75f) - 0.25f; };
    painting.Fill(Darker(dirt, 0.12f), tracks, variation == 1 ? 0.0f : 0.45f, 0.4f);
    for (int i = 0; i < 14; ++i) {
        const Vector2 pebble{Speckle(i, 1, variation) * 10 - 5, Speckle(i, 2, shape) * 5 - 2.5f};
        // Pebbles are scattered over a fixed field whatever the shape, so those off the way are
        // dropped.
        if (WayDistance(pebble, shape, 3) > 0) continue;
        painting.Fill(i % 2 ? Inks::Stone : Lighter(dirt, 0.4f),
                      [&](Vector2 place) { return Shapes::Circle(place, pebble, 0.09f + 0.1f * Speckle(i, 3)); });
    }
    return painting;
}

// Slabs, with the kerb that each piece of pavement has beside the road, each in its own part. A spot in the
// middle has the colour of railings.
Painting PaintSlabs(Ink slab) {
    Painting painting(RoadPixels, Tile, slab);
    const Ink kerb = Lighter(slab, 0.45f);
    constexpr float kerbWidth = 0.35f;
    painting.FillAll(slab);
    // The lines at -6 and 6 lie half on this tile and half on the next.
    for (float line = -HalfTile; line <= HalfTile; line += 1) {
        painting.Fill(Darker(slab, 0.16f), [&](Vector2 place) {
            return std::min(std::abs(place.x - line), std::abs(place.y - line)) - 0.035f;
        });
    }
    // Hides the shape constant of the same name within this function. The kerb runs from 3.65 to
    // 4.35, and 3.65 is also where PaintAsphalt darkens its edge.
    const auto straight = [](Vector2 place) { return std::abs(place.y - Lane) - kerbWidth; };
    const auto outer = [](Vector2 place) {
        // Only the lower half of the circle, which leaves the upper part of the picture to the
        // straight kerb.
        return std::max(std::abs(place.Length() - Lane) - kerbWidth, place.y + 0.1f);
    };
    const auto inner = [](Vector2 place) {
        return std::abs((place - bendCenter).Length() - (HalfTile - Lane)) - kerbWidth;
    };
    painting.Fill(kerb, straight).Fill(kerb, outer).Fill(kerb, inner);
    // Painted last, so that no joints cross it. It ends about 3.12 from the centre, clear of the
    // outer kerb.
    return painting.Fill(Inks::White, [](Vector2 place) { return Shapes::Circle(place, {-1.5f, -1.5f}, 1); });
}

Painting PaintPavement() { return PaintSlabs(Inks::Paving); }
Painting PaintSandstone() { return PaintSlabs(0xE6D7BC); }

}

const std::vector<RoadStyle>& RoadStyles() {
    // Built on the first call and kept, so the reference stays valid. Check the last entry for
    // null before calling it, as for Dirt.
    static const std::vector<RoadStyle> styles{{"Asphalt", &PaintAsphalt, &PaintPavement},
                                               {"Cobble", &PaintCobble, &PaintSandstone},
                                               {"Dirt", &PaintDirt, nullptr}};
    return styles;
}

}
