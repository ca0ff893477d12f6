/*
 * Draws a picture of each block machine: a cabinet with a tray and a crank, and above it an open
 * case that shows the machine's block. Cabinet and Window build into the same model and share the
 * measures below, so that the case stands on the cabinet. The looks supply the colours and the
 * name of the block.
 */
#include <fmt/format.h>

#include <algorithm>

#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Icons/Icons.h"
#include "Content/Art/Scenery/BlockMachineLooks.h"
#include "Content/Art/Tools/Inks.h"
#include "Content/Art/Tools/Portrait.h"

namespace Nimb::Content {

namespace {

constexpr float machineWidth = 6.4f, machineDepth = 5.2f, cabinet = 3.2f, windowHeight = 5;

// Where the boxes come out, and what makes them come.
void Cabinet(Model& model, const BlockMachineLook& look) {
    constexpr float front = machineDepth / 2;
    // The parts are stacked: the foot reaches 0.6, the body 3.2 and the ledge 3.65, which is the
    // bottom that Window starts from.
    model.SoftBox({}, {machineWidth + 0.7f, 0.6f, machineDepth + 0.7f}, look.Frame, 0.15f)
        .Box({0, 0.6f, 0}, {machineWidth, cabinet - 0.6f, machineDepth}, look.Body)
        .SoftBox({0, cabinet, 0}, {machineWidth + 0.4f, 0.45f, machineDepth + 0.4f}, look.Frame, 0.1f);
    model.Box({-1.1f, 0.85f, front}, {2.9f, 1.7f, 0.14f}, look.Frame)
        .Box({-1.1f, 1, front + 0.04f}, {2.5f, 1.4f, 0.14f}, look.Inside)
        .SoftBox({-1.1f, 0.85f, front + 0.7f}, {1.5f, 1, 1.4f}, look.Emblem, 0.15f)
        .Box({-1.1f, 0.85f, front + 0.7f}, {0.3f, 1.03f, 1.44f}, Inks::Gold);
    // The quarter turn points the crank's own height out of the front, so the parts below are
    // stacked towards the viewer.
    const Model::Placed crank(model, {1.9f, 1.9f, front}, {90, 0, 0});
    model.Cylinder({}, 0.72f, 0.2f, 16, look.Emblem).Cylinder({0, 0.2f, 0}, 0.22f, 0.35f, 8, Inks::Gold);
    model.SoftBox({0, 0.5f, 0}, {1.3f, 0.22f, 0.34f}, Inks::Gold, 0.05f);
}

// Only the back is covered, so that one sees from above what the machine has.
void Window(Model& model, const BlockMachineLook& look, void (*block)(Model&)) {
    constexpr float bottom = cabinet + 0.45f, back = -machineDepth / 2;
    model.Box({0, bottom, back + 0.15f}, {machineWidth - 0.4f, windowHeight, 0.2f}, Inks::Sky);
    for (const float x : {-1.0f, 1.0f}) {
        model.Box({x * (machineWidth / 2 - 0.2f), bottom, back + 0.25f}, {0.4f, windowHeight, 0.4f}, look.Emblem);
        model.SoftBox({x * (machineWidth / 2 - 0.2f), bottom, -back - 0.25f}, {0.5f, 0.8f, 0.5f}, look.Emblem, 0.15f);
    }
    model.SoftBox({0, bottom + windowHeight, back + 0.6f}, {machineWidth + 0.6f, 1, 1.9f}, look.Body, 0.25f);
    // Six lamps fit, from -2.8 to 2.7 in steps of 1.1, as the next at 3.8 would be past the edge
    // at 3.2.
    for (float x = -machineWidth / 2 + 0.4f; x < machineWidth / 2; x += 1.1f) {
        model.Ball({x, bottom + windowHeight + 0.45f, back + 1.57f}, {0.22f, 0.22f, 0.22f}, Inks::Lamp, 0, 0);
    }
    // Placed last, so that the turn and the scale apply to the block and not to the case.
    const Model::Placed shown(model, {0, bottom, 0.4f}, {0, -42, 0}, 1.12f);
    block(model);
}

}

void WriteBlockMachinePictures(ArtFolder& art, Palette& palette) {
    const auto blocks = SpecialBlocks();
    for (const BlockMachineLook& look : BlockMachineLooks()) {
        Model model(palette);
        Cabinet(model, look);
        // Every look has to name one of the special blocks, because the found place is used
        // without a check for the end.
        Window(model, look, std::ranges::find(blocks, look.Block, &BlockShape::Name)->Build);
        art.AddSprite({fmt::format("BlockMachine_{}", look.Name)}, DrawPortrait(model, 640));
    }
}

}
