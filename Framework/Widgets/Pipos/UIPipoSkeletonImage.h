#pragma once

#include "Base/Types/PipoKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/Widgets/Previews/PipoServices.h"

namespace Nimb::Data {
class PerkPipoRichTable;
}

namespace Nimb::Framework {

// A Pipo of the interface in the clothes of a perk Pipo.
class UIPipoSkeletonImage : public Component {
public:
    void LoadContents(PerkKey key);
    static void Describe(ComponentRecord<UIPipoSkeletonImage>& record);

private:
    void Construct(Optional<IPipoBaseSkeleton> skeleton);

    // That of the scene when it has none of its own.
    Handle<IPipoBaseSkeleton> _pipoBaseSkeleton;
    const PerkPipoRichTable* _perkPipoRichTable = nullptr;
    IPipoAppearanceServiceCollection* _pipoAppearanceServiceCollection = nullptr;
};

}
