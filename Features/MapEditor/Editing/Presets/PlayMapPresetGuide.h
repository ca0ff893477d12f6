#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

class PlayMapPresetRequirementState;

// Shows how much of a preset is there, and leads to what is missing.
class PlayMapPresetGuideOpener : public Component {
public:
    void OnClick();

    void OnStart() override;
    void OnDestroy() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<PlayMapPresetGuideOpener>& record);

private:
    void UpdateContent();

    // Something is missing, all is there, or there is nothing to follow.
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<UIText> _text;
    PlayMapPresetRequirementState* _presetRequirementState = nullptr;
    Container* _container = nullptr;
    SignalBus* _signalBus = nullptr;
    Framework::PopupOpener* _popupOpener = nullptr;
    OneFlow _flow;
    Subscription _changes;
};

class PlayMapPresetGuideCell : public Component {
public:
    void LoadContent(int placed, int required, const std::string& text) const;
    static void Describe(ComponentRecord<PlayMapPresetGuideCell>& record);

private:
    // Whether it is met.
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<UIText> _text, _progressText;
};

// All that a preset needs.
class PlayMapPresetGuidePopup : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<PlayMapPresetGuidePopup>& record);

private:
    ListViewItem* GetCell(int index) const;

    Handle<ListView> _listView2;
    Handle<UIText> _title;
    PlayMapPresetRequirementState* _presetRequirementState = nullptr;
    PlayMapEdited* _playMapEdited = nullptr;
    const TextRepo* _textRepo = nullptr;
};

}
