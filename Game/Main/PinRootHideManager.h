#pragma once

#include <map>

#include "Base/Scenes/LayerHiding.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/Transform.h"

namespace Nimb::Game {

using namespace Engine;
using namespace Base;

// Lets several owners hide what is pinned to the world, group by group. The camera rests when nothing is left to see.
class PinRootHideManager : public Object, public IPinRootHider {
public:
    using Interfaces = Types<IPinRootHider>;
    using Roots = std::map<PinRootType, Handle<Transform>>;

    PinRootHideManager(Camera& pinCamera, const Roots& roots);
    // Adds the roots that no feature has brought.
    static void InstallBindings(Container& container);

    void SetAllHide(const FlagOwner& key) override;
    void UnsetAllHide(const FlagOwner& key) override;
    std::string HiddenBy() const override;
    void SetHideExcept(const FlagOwner& key, PinRootType except) override;
    void UnsetHideExcept(const FlagOwner& key, PinRootType except) override;

private:
    // While somebody hides all groups but not the rest, or some group is left.
    bool IsCameraUsed() const;
    void UpdatePinCameraHide();

    HideFlag _pinCameraHideFlag;
    std::map<PinRootType, HideFlag> _hideFlags;
    ObjectSetFlag _canvasPinRootUsedFlag;
};

}
