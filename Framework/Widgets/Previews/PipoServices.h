#pragma once

#include <optional>

#include "Base/Records/PipoAppearance.h"
#include "Framework/Widgets/Fwd.h"

// What widgets ask of the parts that Pipos are made of.
namespace Nimb::Framework {

// A component on the root of a Pipo's bones, which wears what it is dressed in.
struct IPipoBaseSkeleton {
    virtual ~IPipoBaseSkeleton() = default;
    // Once; further calls do nothing.
    virtual void Initialize() = 0;
    virtual void UpdateRendererByMaterialSet() = 0;
    virtual SceneObject& Root() = 0;
};

struct IPipoAppearanceServiceCollection {
    virtual ~IPipoAppearanceServiceCollection() = default;
    // Wears nothing but this. The hair has its usual colour unless one is given.
    virtual PipoAppearance GenerateOnlyOnePartsAppearance(CostumeItemKey key,
                                                          std::optional<PipoFashionKey> hairColor) const = 0;
    // In place of all that the skeleton wore.
    virtual void ApplyAppearance(IPipoBaseSkeleton& skeleton, const PipoAppearance& appearance) const = 0;
};

}
