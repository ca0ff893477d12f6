#pragma once

#include "Base/Types/Amounts.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildingDetail/Fwd.h"

namespace Nimb::Game {

// What is written over the film of a new attraction. A tap leads on, and so does its end.
class UIAttractionBuildCompleteFilm : public Component {
public:
    static constexpr float Duration = 8;

    void LoadContents(const SegmentRecord& segmentRecord, GreenEssence gain);
    void HandleOnTap();

    void OnStart() override { CloseAtEndAsync(); }
    static void Describe(ComponentRecord<UIAttractionBuildCompleteFilm>& record);

private:
    Task<> CloseAtEndAsync();

    Handle<UIBuildingNamePresenter> _buildingName;
    Handle<UIText> _gainText;
    Framework::IPopupExit* _popupExit = nullptr;
};

}
