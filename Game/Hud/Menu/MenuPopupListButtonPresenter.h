#pragma once

#include <functional>
#include <set>

#include "Base/Types/PlayerTypes.h"
#include "Data/Tables/Interface/MenuStructureTable.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Platform/Device.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Game {

// Where the game runs, as far as the menu hides something there.
struct MenuSurroundings {
    RuntimePlatform Platform = RuntimePlatform::Linux;
    NimbLanguage Language = NimbLanguage::En;
    bool IsInReview = false;

    static MenuSurroundings Current();
    // Whether any of the conditions holds: platforms, languages in upper case, and "InspectionBuild".
    bool Fulfil(const std::vector<std::string>& hidingConditions) const;
};

// A row of the main menu.
class MenuPopupListButtonPresenter : public Component {
public:
    using HandleClick = std::function<void(MenuStructureKey)>;

    void LoadContents(HandleClick handleButtonClick, const MenuStructureRow& menuStructureRow);
    // Whether the row is shown.
    bool CheckCondition(const std::vector<std::string>& conditions) const;
    void SetGreenDot(bool isOn);
    void HandleButtonClick();
    static void Describe(ComponentRecord<MenuPopupListButtonPresenter>& record);

private:
    Handle<UIText> _buttonTitle;
    Handle<Framework::UIElementImageAsync> _uiElementImageAsync;
    Handle<SceneObject> _badge;
    HandleClick _handleButtonClick;
    MenuStructureRow _menuStructureRow;
    Optional<Framework::IFeatureLock> _featureLock;
    Optional<TextRepo> _textRepo;
};

}
