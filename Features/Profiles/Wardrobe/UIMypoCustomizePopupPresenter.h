#pragma once

#include <optional>

#include "Base/Types/ShopKeys.h"
#include "Engine/Objects/Component.h"
#include "Engine/Objects/Templates.h"
#include "Features/Profiles/Fwd.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Game {

class MypoCustomizeServant;
class UIMypoCustomizePresenter;

// The wardrobe. What the player has chosen is saved while it closes.
class UIMypoCustomizePopupPresenter : public Component, public Framework::IPopupExitTask {
public:
    void LoadContents(std::optional<CostumeItemKey> focusCostumeItemKey);
    Task<> RunAsync() override;
    static void Describe(ComponentRecord<UIMypoCustomizePopupPresenter>& record);

private:
    Handle<UIMypoCustomizePresenter> _mypoCustomizePresenter;
    MypoCustomizeServant* _mypoCustomizeServant = nullptr;
};

// What the parts of one wardrobe share.
class UserProfilePopupInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
};

}
