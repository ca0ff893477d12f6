/*
 * Shows the maker of an attraction's design and leads to his profile, to a tooltip on the source,
 * or to the blueprint. What is shown and what a tap does both come from the one record that
 * LoadContents stored.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Profiles/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Openers/Blueprints.h"

namespace Nimb::Framework {
class UIElementHjwIcon;
}

namespace Nimb::Game {

class BlueprintSourceTooltipService;
class UICreatorLicensePresenter;

// Whose design an attraction is, and the ways to him and to it.
class UISomeoneVillageAttractionOriginMakerPresenter : public Component {
public:
    void LoadContents(std::shared_ptr<AttractionInfoRecord> attractionInfoRecord);
    void HandleOnClickOriginMaker();
    void HandleOnClickBlueprint();
    static void Describe(ComponentRecord<UISomeoneVillageAttractionOriginMakerPresenter>& record);

private:
    // Its states: a player, and the makers of the game.
    Handle<Framework::SimpleFSMController> _ownerFSMController;
    Handle<UICreatorLicensePresenter> _creatorLicense;
    Handle<Framework::UIElementHjwIcon> _hjwIcon;
    // Active only while the record has both a maker and a linked blueprint.
    Handle<SceneObject> _blueprintButton;
    IUserProfilePopupOpener* _userProfilePopupOpener = nullptr;
    const BlueprintSourceTooltipService* _blueprintSourceTooltipService = nullptr;
    // Optional, so test it before use.
    Optional<IGoToBlueprintInfoService> _goToBlueprintInfoService;
    // Shared ownership keeps the record alive for later taps. It is null until LoadContents, which
    // must come before either tap handler.
    std::shared_ptr<AttractionInfoRecord> _attractionInfoRecord;
};

}
