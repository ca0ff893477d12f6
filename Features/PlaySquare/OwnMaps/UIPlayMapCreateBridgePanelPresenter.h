#pragma once

#include "Engine/Tasks/OneFlow.h"
#include "Features/PlaySquare/OwnMaps/UIPlayMapCreatePresenters.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {
struct IPanelExit;
}

namespace Nimb::Game {

// Asks what a new map begins with. It stays open until one is made, so that the player can choose again.
class UIPlayMapCreateBridgePanelPresenter : public Component {
public:
    // None when the player leaves.
    Task<std::optional<CreatePlayMapSelectResult>> WaitForResultAsync() { return _completion.emplace().GetTask(); }
    void Close();
    // In place of all choices, while the new map is on its way.
    void ShowOpening() const { Show(Page::Opening); }

    void HandleOnClickCreateNewCustomMapButton() { Choose(CreatePlayMapSelectResult_NewCustomMap{}); }
    void HandleOnClickLoadCustomMapButton();
    void HandleOnClickLoadPresetButton();

    void OnStart() override;
    void OnDestroy() override { Choose(std::nullopt); }
    static void Describe(ComponentRecord<UIPlayMapCreateBridgePanelPresenter>& record);

private:
    // The three ways alone, one of the lists, or that a map is opened.
    enum class Page { Ways, OwnMaps, Presets, Opening };

    void Choose(std::optional<CreatePlayMapSelectResult> result);
    void Show(Page page) const;
    void Prompt(Page list);
    Task<> PromptAsync(Page list);
    UIPlayMapCreatePresenterBase& GetPresenter(Page list) const;

    // Its second state is for players who have nothing to copy.
    Handle<Framework::SimpleFSMController> _loadCustomMapFSMController;
    Handle<Framework::SimpleFSMController> _listFSMController;
    Handle<UIPlayMapCreatePresenter_LoadCustomMap> _loadCustomMapPresenter;
    Handle<UIPlayMapCreatePresenter_LoadPreset> _loadPresetPresenter;
    Framework::IAlert* _alert = nullptr;
    const PlayMapInfoRecordSet* _playMapInfoRecordSet = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    bool _canLoadCustomMap = false;
    std::optional<CompletionSource<std::optional<CreatePlayMapSelectResult>>> _completion;
    OneFlow _prompt;
};

}
