/*
 * Puts ready-made things into a model that a picture is building. The functions for blocks,
 * buildings and Pipos set a place, a turn around the upright axis and a scale for as long as they
 * run, so the caller's own placing holds again afterwards. A star is put together from single
 * rays.
 */
#include "Content/Art/Icons/PictureModels.h"

#include <algorithm>

#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Figures/Figures.h"
#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

Vector3 PictureModels::Seen(float right, float up, float near) {
    // The viewer faces the thing, so his right is its negative x before the turn.
    return Quaternion::Euler(facing) * Vector3{-right, up, near};
}

void PictureModels::PutBlock(Model& model, std::string_view name, const Place& place) {
    static const std::vector<BlockShape> blocks = AllBlocks();
    const Model::Placed placed(model, place.Position, {0, place.Turn, 0}, place.Scale);
    // The name has to be in the list, since the result is used unchecked.
    std::ranges::find(blocks, name, &BlockShape::Name)->Build(model);
}

void PictureModels::PutBuilding(Model& model, std::string_view name, const Place& place) {
    static const std::vector<Icon> buildings = BuildingIcons();
    const Model::Placed placed(model, place.Position, {0, place.Turn, 0}, place.Scale);
    std::ranges::find(buildings, name, &Icon::Name)->Build(model);
}

void PictureModels::PutPipo(Model& model, int look, Ink vest, const Place& place) {
    const Model::Placed placed(model, place.Position, {0, place.Turn, 0}, place.Scale);
    BuildDressedFigure(model, look);
    model.Cone({0, 0.62f, 0}, 0.81f, 0.53f, 1.3f, 8, vest);
}

void PictureModels::PutRay(Model& model, int number, Ink ink, float depth) {
    const Model::Placed turned(model, {}, {0, 0, static_cast<float>(number) * 72});
    for (const float side : {-1.0f, 1.0f}) {
        for (const float front : {-1.0f, 1.0f}) {
            // Four triangles make a ray. They share the tip at 2.2, are thickest at the root and
            // run out to nothing at the side corners.
            model.Face({{0, 0, front * depth}, {side * 0.6f, 0.8f, 0}, {0, 2.2f, 0}},
                       side > 0 ? ink : Lighter(ink, 0.25f), {0, 0.8f, 0});
        }
    }
}

void PictureModels::PutStar(Model& model, int rays, Ink ink, Ink missing) {
    for (int ray = 0; ray < 5; ++ray) {
        if (ray < rays) {
            PutRay(model, ray, ink);
        } else if (missing) {
            // With 4 rays, numbers 0 to 3 are full and number 4 is flat. An ink of 0 leaves a gap
            // instead.
            PutRay(model, ray, missing, 0.2f);
        }
    }
}

}
