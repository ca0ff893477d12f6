#pragma once

#include <optional>
#include <vector>

#include "Engine/Interface/ListView.h"
#include "Features/LiveOps/Season/Pass/VeskPassPanelServant.h"

namespace Nimb::Game {

class UIVeskPassMaxLevelRewardPresenter;

// How the list of levels comes to one of them.
enum class LevelFocus { AtOnce, Rolling };

// All levels of the pass, with what each of them pays, and what it pays to those who bought the pass.
class UIVeskPassPanelPresenter : public Component {
public:
    // Again whenever something has changed. The list stays where it is unless the player has risen.
    void LoadContents();
    void FocusListView(Level targetLevel, LevelFocus focus);

    void HandleOnClickBuyVeskPassButton() { _servant->ActivateVeskPassAsync(); }
    void OnDisable() override;
    static void Describe(ComponentRecord<UIVeskPassPanelPresenter>& record);

private:
    void PrepareList();
    void ShowSeason() const;
    void ShowMaxLevelReward();
    void FocusReachedLevel();
    ListViewItem* OnGetItemByIndex(ListView& view, int index);
    void HandleOnSnapFinished(int index);
    void HandleOnClickCell(Level level, VeskPassRewardState state, VeskPassRewardType type);

    Handle<Framework::SimpleFSMController> _paidState;
    Handle<ListView> _listView;
    Handle<Framework::UIElementRawImageAsync> _seasonImage;
    Handle<UIVeskPassMaxLevelRewardPresenter> _maxLevelReward;
    VeskPassPanelServant* _servant = nullptr;
    UnlockedVeskPassRewardProvider* _unlocked = nullptr;
    Framework::LoadedFromFileTextureRepo* _pictures = nullptr;
    SessionDataStore* _sessionData = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::ISoundPlayer* _sounds = nullptr;
    Container* _container = nullptr;

    std::vector<VeskPassRewardItem> _items;
    std::optional<Level> _lastFocusedLevel;
    bool _isPrepared = false;
};

}
