#pragma once

#include "Engine/Rendering/Material.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

// How blocks look while they are edited, made from the materials of buildings.
class BuildModeMaterials : public Object {
public:
    explicit BuildModeMaterials(const GlobalMaterialCatalog& materials);

    const Material& Block() const { return *_block; }
    const Material& BlockTransparent() const { return *_blockTransparent; }
    const Material& Selected() const { return *_selected; }
    // May not stay where it is.
    const Material& Invalid() const { return *_invalid; }
    // Has come, or is elsewhere now, without having been touched.
    const Material& Changed() const { return *_changed; }
    // A place that a block is to be put to.
    const Material& Ghost() const { return *_ghost; }

private:
    Handle<Material> _block, _blockTransparent;
    Owned<Material> _selected, _invalid, _changed, _ghost;
};

}
