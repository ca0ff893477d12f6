/*
 * Declares the part of the attraction panel that names the builder and the origin of the design.
 * One shared info record feeds both the display and the clicks, and the private Design sorts
 * attractions into three cases that decide which child is filled and what a click does.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/RectTransform.h"
#include "Features/BuildingDetail/Fwd.h"
#include "Framework/Looks/CustomTweens/GroupTweener.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Openers/Players.h"
#include "Game/Previews/Blueprints/UICreatorLicensePresenter.h"

namespace Nimb::Framework {
class UIElementHjwIcon;
}

namespace Nimb::Game {

class BlueprintSourceTooltipService;

// Who has built an attraction, and whose design it is.
class UIAttractionMakersPresenter : public Component {
public:
    void LoadContents(std::shared_ptr<AttractionInfoRecord> attractionInfoRecord);
    void HandleOnClickMakerProfile();
    void HandleOnClickOriginMakerProfile();
    void HandleOnClickShowBlueprintInfo();
    static void Describe(ComponentRecord<UIAttractionMakersPresenter>& record);

private:
    // The order matters, as the values are used as state numbers of _designState.
    enum class Design { Own, OfPlayer, Official };

    // Needs _attractionInfoRecord to be set.
    Design FindDesign() const;
    void ShowMaker(const UserInfoRecord& player);

    Handle<UICreatorLicensePresenter> _makerLicense, _originMakerLicense;
    // In place of the licence of a player who has none.
    Handle<Framework::PipelineDefComponent> _unrankedMaker;
    // Plays when a player without a licence taps himself.
    Handle<Framework::GroupTweenerBehaviour> _unrankedYouMark;
    Handle<Framework::SimpleFSMController> _designState;
    Handle<Framework::UIElementHjwIcon> _hjwIcon;
    Handle<SceneObject> _blueprintButton;
    const RecordCollection* _recordCollection = nullptr;
    Framework::IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
    IUserProfilePopupOpener* _userProfilePopupOpener = nullptr;
    BlueprintSourceTooltipService* _blueprintSourceTooltipService = nullptr;
    // May be empty; the click then pops a notice.
    Optional<IGoToBlueprintInfoService> _goToBlueprintInfoService;
    Framework::Alert* _alert = nullptr;
    // Shared and kept after loading because the click handlers need it. Null until the first
    // LoadContents.
    std::shared_ptr<AttractionInfoRecord> _attractionInfoRecord;
};

}
