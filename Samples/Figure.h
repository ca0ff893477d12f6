/*
 * Declares a figure of blocks that is both the skeleton to be dressed and the service that dresses
 * it, so one object can stand in for the two.
 */
#pragma once

#include "Framework/Widgets/Previews/PipoServices.h"
#include "Samples/Blocks.h"

namespace Nimb::Samples {

// Made of blocks: a head and a body, in what it was dressed in.
class Figure : public Blocks, public Framework::IPipoBaseSkeleton, public Framework::IPipoAppearanceServiceCollection {
public:
    void Initialize() override {}
    void UpdateRendererByMaterialSet() override {}
    SceneObject& Root() override { return Owner(); }

    Base::PipoAppearance GenerateOnlyOnePartsAppearance(Base::CostumeItemKey key,
                                                        std::optional<Base::PipoFashionKey>) const override;
    // Ignores the given skeleton and dresses this figure itself.
    void ApplyAppearance(Framework::IPipoBaseSkeleton&, const Base::PipoAppearance& appearance) const override;

private:
    void Dress(int costume);
};

}
