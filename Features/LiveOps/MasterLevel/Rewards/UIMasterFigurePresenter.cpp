/*
 * Photographs the player's saved Pipo in a temporary booth and shows the picture. The steps build
 * on each other: load the looks, take the photo, set the texture, then show the image.
 */
#include "Features/LiveOps/MasterLevel/Rewards/UIMasterFigurePresenter.h"

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Game/Previews/Pipos/MypoLooks.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/StreetLife/Portraits/PipoPhotoBooth.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIMasterFigurePresenter> registeredUIMasterFigurePresenter;
}

Task<> UIMasterFigurePresenter::ShowAsync() {
    const PipoCostumeAppearance saved = GetSavedAppearance(*_mypo, _appearances->MypoSettings);
    // The component can be destroyed during either wait, and what follows uses its fields. Both
    // waits therefore go through IfAlive.
    PipoAppearanceAsset looks =
        co_await IfAlive(*this, _appearances->LoadAsync(_appearances->ToPipoAppearance(&saved), PipoQuality::High));
    SceneObject& booth = Templates::Instantiate(*_photoBooth);
    // Held for its end: the booth is destroyed when the scope is left, also if taking the photo
    // fails. The handle is checked because the booth may already be gone.
    const Subscription booked([booth = Handle(&booth)] {
        if (booth) Destroy(booth.Get());
    });
    _photo =
        co_await IfAlive(*this, booth.GetComponent<PipoPhotoBooth>()->TakePhotoAsync(std::move(looks), _pose, _frame));
    // _photo owns the texture and has to outlive its use here.
    _image->Texture = *_photo;
    _image->Owner().SetActive(true);
}

void UIMasterFigurePresenter::Describe(ComponentRecord<UIMasterFigurePresenter>& record) {
    using Self = UIMasterFigurePresenter;
    record.Fields<&Self::_image, &Self::_photoBooth, &Self::_pose, &Self::_frame>();
    record.Injects<&Self::_mypo, &Self::_appearances>();
}

}
