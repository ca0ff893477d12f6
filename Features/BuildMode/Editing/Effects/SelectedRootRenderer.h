/*
 * Declares a renderer without any state that changes: whatever it draws is asked from the systems
 * it refers to in each frame, so it needs no subscriptions.
 */
#pragma once

#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Effects/GuideSquares.h"

namespace Nimb::Game {

class StructureRenderSystem;

// Marks what the selected block rests on, wherever it is seen.
class SelectedRootRenderer : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;

    // Only references are stored, so all five have to outlive this object.
    SelectedRootRenderer(const BlockGroupSystem& groups, const BlockPropertyGetter& getter,
                         const BlockRichTable& blocks, const StructureRenderSystem& display,
                         const IStructureRootProvider& root)
        : _groups(groups), _getter(getter), _blocks(blocks), _display(display), _root(root) {}

    void LateTick() override;

private:
    const BlockGroupSystem& _groups;
    const BlockPropertyGetter& _getter;
    const BlockRichTable& _blocks;
    const StructureRenderSystem& _display;
    const IStructureRootProvider& _root;
    // The same blue as the ground has in Building mode, but denser, so that it stands out from it.
    const GuideSquares _squares{{0.25f, 0.65f, 0.94f, 0.6f}};
};

}
