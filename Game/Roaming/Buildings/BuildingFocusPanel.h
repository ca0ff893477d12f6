#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/FlagOwner.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Component.h"
#include "Game/Openers/Buildings.h"
#include "Game/Openers/Hud.h"
#include "Game/Roaming/Fwd.h"
#include "Game/Travel/Focus/SegmentFocusService.h"

namespace Nimb::Game {

class UIBuildingFocusPanel;

// Shows one of the player's buildings from near, among others that fade, with its name. All kinds of buildings open it
// as long as they have no panels of their own.
class BuildingFocusPanelOpener : public Object, public IBuildingDetailPanelOpener {
public:
    using Interfaces = Types<IBuildingDetailPanelOpener>;

    BuildingFocusPanelOpener(PanelOpener& panelOpener, const SegmentRecordSet& segments)
        : _panelOpener(panelOpener), _segments(segments) {}
    Task<> OpenAsync(SegmentGuid segmentGuid) override;

private:
    PanelOpener& _panelOpener;
    const SegmentRecordSet& _segments;
    Handle<UIBuildingFocusPanel> _latest;
};

class UIBuildingFocusPanel : public Component {
public:
    // The previous one may still be on its way out.
    void LoadContents(const SegmentRecord& segment, const Handle<UIBuildingFocusPanel>& previous);
    void OnDestroy() override { Release(); }
    static void Describe(ComponentRecord<UIBuildingFocusPanel>& record);

private:
    void Release();

    Handle<UIText> _titleText;
    Handle<UIText> _typeText;
    ISegmentFocusService* _focusService = nullptr;
    const TextRepo* _texts = nullptr;
    const BuildingTable* _buildings = nullptr;
    Optional<IGlobalUIActiveStackCollection> _globalUI;
    SegmentFocusLink _camera;
    SegmentFocusLink _surroundings;
};

}
