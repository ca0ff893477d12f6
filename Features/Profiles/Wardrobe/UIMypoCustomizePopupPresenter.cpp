/*
 * Loads the wardrobe popup, hands the chosen looks to the servant for saving when the popup exits,
 * and binds the objects that the parts of one wardrobe share.
 */
#include "Features/Profiles/Wardrobe/UIMypoCustomizePopupPresenter.h"

#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Profiles/Wardrobe/MypoCustomizeServant.h"
#include "Features/Profiles/Wardrobe/UIMypoCustomizePresenter.h"
#include "Framework/Widgets/Previews/CostumeIconRotationStartTimeCache.h"
#include "Game/Analytics/ContentsPlay/MypoCustomizationLogContext.h"

namespace Nimb::Game {

void UIMypoCustomizePopupPresenter::LoadContents(std::optional<CostumeItemKey> focusCostumeItemKey) {
    _mypoCustomizePresenter->LoadContents();
    _mypoCustomizeServant->WriteStartTime();
    // Comes last, as LoadContents selects the first tab and would undo the focus.
    if (focusCostumeItemKey) _mypoCustomizePresenter->SetFocus(*focusCostumeItemKey);
}

Task<> UIMypoCustomizePopupPresenter::RunAsync() {
    // The task is not awaited, so closing does not wait for the server. The saver keeps it, and
    // the next opening waits for it there.
    _mypoCustomizeServant->ApplyAsync();
    return {};
}

void UIMypoCustomizePopupPresenter::Describe(ComponentRecord<UIMypoCustomizePopupPresenter>& record) {
    using Self = UIMypoCustomizePopupPresenter;
    record.Fields<&Self::_mypoCustomizePresenter>();
    record.Injects<&Self::_mypoCustomizeServant>();
}

void UserProfilePopupInstaller::InstallBindings(Container& container) {
    // One single bus, so that what the servant raises reaches the presenters.
    container.BindSingle<MypoCustomizeEventBus>();
    container.BindInterfacesAndSelfSingle<MypoCustomizationLogContext>();
    container.BindSingle<MypoCustomizeServant>();
    container.BindSingle<Framework::CostumeIconRotationStartTimeCache>();
}

namespace {
const RegisterComponent<UIMypoCustomizePopupPresenter> registeredUIMypoCustomizePopupPresenter;
const RegisterComponent<UserProfilePopupInstaller> registeredUserProfilePopupInstaller;
}

}
