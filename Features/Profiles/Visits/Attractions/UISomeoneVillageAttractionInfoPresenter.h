/*
 * Puts together name, blueprint, last edit and maker of another player's attraction. One call of
 * LoadContents fills them all, the name later than the rest.
 */
#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Features/Profiles/Visits/Attractions/SomeoneVillageAttractionInfo.h"

namespace Nimb::Network {
class AttractionNameRepo;
}

namespace Nimb::Game {

class UIBlueprintSimpleInfoPresenter;
class UISomeoneVillageAttractionLastEditTimePresenter;
class UISomeoneVillageAttractionOriginMakerPresenter;

// What there is to know of another player's attraction.
class UISomeoneVillageAttractionInfoPresenter : public Component {
public:
    // With all that is known of it.
    void LoadContents(SomeoneVillageAttractionInfo attraction, Mid villageOwner);
    static void Describe(ComponentRecord<UISomeoneVillageAttractionInfoPresenter>& record);

private:
    // Calls may overlap: if A is loaded and then B, a late name for A is dropped, because _shown
    // is B by then.
    Task<> ShowNameAsync(SegmentGuid attraction);

    // May be unset, in which case no name is asked for.
    Handle<UIText> _nameText;
    Handle<UIBlueprintSimpleInfoPresenter> _blueprintInfo;
    Handle<UISomeoneVillageAttractionLastEditTimePresenter> _lastEditTime;
    Handle<UISomeoneVillageAttractionOriginMakerPresenter> _originMaker;
    Network::AttractionNameRepo* _attractionNames = nullptr;
    SegmentGuid _shown;
};

}
