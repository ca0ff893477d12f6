#pragma once

#include "Base/Types/PipoKeys.h"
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
    void Construct() { _pipoBaseSkeleton->Initialize(); }

    Handle<IPipoBaseSkeleton> _pipoBaseSkeleton;
    const PerkPipoRichTable* _perkPipoRichTable = nullptr;
    IPipoAppearanceServiceCollection* _pipoAppearanceServiceCollection = nullptr;
};

}
