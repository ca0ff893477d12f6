#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildingDetail/Fwd.h"

namespace Nimb::Framework {
class UIElementPrice;
}

namespace Nimb::Game {

class BuildingConstructPriceChecker;
class UIAttractionEditTimeHistoryPresenter;
class UIBlockAmountContainPresenter;

// What there is to know of an attraction: what it consists of, since when it stands, and who stands in it.
class UIAttractionFactsPresenter : public Component {
public:
    void LoadContents(const SegmentRecord& segmentRecord, const AttractionInfoRecord& attractionInfoRecord);
    static void Describe(ComponentRecord<UIAttractionFactsPresenter>& record);

private:
    Handle<UIText> _sizeText, _mannequinAmountText;
    // Not there without any Pipos.
    Handle<SceneObject> _mannequinAmount;
    Handle<UIAttractionEditTimeHistoryPresenter> _editTimeHistory;
    Handle<UIBlockAmountContainPresenter> _blockAmount;
    Handle<Framework::UIElementPrice> _price;
    const BuildingConstructPriceChecker* _buildingConstructPriceChecker = nullptr;
    const PipoMannequinRecordSet* _pipoMannequinRecordSet = nullptr;
};

}
