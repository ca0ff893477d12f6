/*
 * Dresses a skeleton in the fashion that the rich table holds for a Pipo's key. Construct must run
 * before LoadContents, because it settles which skeleton is used and initializes it.
 */
#include "Framework/Widgets/Pipos/UIPipoSkeletonImage.h"

#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Engine/DefaultScreens/ScreenNotes.h"

namespace Nimb::Framework {

void UIPipoSkeletonImage::Construct(Optional<IPipoBaseSkeleton> skeleton) {
    // A skeleton from the record wins over the injected one. One of them must be there, as the
    // next line uses it.
    if (!_pipoBaseSkeleton && skeleton) _pipoBaseSkeleton = *skeleton;
    _pipoBaseSkeleton->Initialize();
}

void UIPipoSkeletonImage::LoadContents(PerkKey key) {
    const PipoAppearance appearance = (*_perkPipoRichTable)[key].Fashion.GetAppearance();
    _pipoAppearanceServiceCollection->ApplyAppearance(*_pipoBaseSkeleton, appearance);
}

void UIPipoSkeletonImage::Describe(ComponentRecord<UIPipoSkeletonImage>& record) {
    using Self = UIPipoSkeletonImage;
    record.Field<&Self::_pipoBaseSkeleton>().With(LeftOut{});
    record.Injects<&Self::_perkPipoRichTable, &Self::_pipoAppearanceServiceCollection>();
    record.Construct(&Self::Construct);
}

namespace {
const RegisterComponent<UIPipoSkeletonImage> registeredUIPipoSkeletonImage;
}

}
