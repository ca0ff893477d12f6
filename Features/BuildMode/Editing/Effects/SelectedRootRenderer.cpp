/*
 * Marks in each frame the root squares of the selected block at the place where it is displayed.
 * The template of the block gives the squares relative to the middle of its bottom, and the
 * displayed place and the structure's root carry them into the world.
 */
#include "Features/BuildMode/Editing/Effects/SelectedRootRenderer.h"

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Objects/Transform.h"
#include "Features/BuildMode/Editing/Effects/MagnetGuides.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/Display/StructureRenderSystem.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"

namespace Nimb::Game {

void SelectedRootRenderer::LateTick() {
    const BlockGroup::Pointer& selected = _groups.Selected();
    // There may be a selection that has no place to be shown at, and the place is dereferenced
    // below.
    if (!selected || !_display.SelectedPlace()) return;
    const Matrix4x4 place = _root.Get().LocalToWorldMatrix() * *_display.SelectedPlace();
    // A group of several blocks is marked by its representative alone.
    const BlockKey key = _getter.GetBlockComponent(selected->Representative()).Key;
    std::vector<Matrix4x4> squares;
    for (const MagnetGuide& root : MagnetGuides::OfRoots(_blocks[key].Template)) {
        squares.push_back(place * root.ToMatrix());
    }
    if (!squares.empty()) _squares.Draw(squares);
}

}
