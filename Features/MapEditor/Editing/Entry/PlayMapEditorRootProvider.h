#pragma once

#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Game {

// What all that stands in the map hangs below: the smallest corner of the village's cell.
class PlayMapEditorRootProvider : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    PlayMapEditorRootProvider(const ICoordTranslator& coords, const VillageRecord& village);

    Transform& Root() const { return *_root; }
    void Dispose() override;

private:
    Handle<Transform> _root;
};

}
