#pragma once

#include <vector>

#include "Data/Tables/Interface/MenuStructureTable.h"
#include "Data/Tables/LocalizedImageUrls.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Input/TouchManager.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Game {

class CollectionRewardChecker;
class MenuPopupListButtonPresenter;

// The main menu, with a button for each row of its table. A finger beside it closes it.
class UIMenuPopupPresenter : public Component {
public:
    void HandleMenuButtonEvent(MenuStructureKey key);
    void Close();
    Task<> CloseAndOpenPopupAsync(std::string address);
    Task<> CloseAndOpenPanelAsync(std::string address);
    void HandlePointingOutside(const TouchPointers& pointers);

    void OnEnable() override;
    void OnDisable() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIMenuPopupPresenter>& record);

private:
    void LoadContents();
    void AddButton(const MenuStructureRow& row, const Handle<MenuPopupListButtonPresenter>& original,
                   SceneObject& group);
    void CloseAndOpenUrl(const LocalizedImageUrls& urls);
    // What is being made says so, and leaves the menu open.
    void CloseAndOpen(const std::string& address);
    // What another feature opens, once the menu is gone.
    template <class Opener>
    void CloseAndRun(Task<> (Opener::*open)());

    Handle<MenuPopupListButtonPresenter> _buttonTemplate, _buttonBigTemplate;
    // By the numbers of the table's groups. The first group is shown big.
    std::vector<Handle<SceneObject>> _groupObjects;
    Optional<Container> _diContainer;
    Optional<GameEventBus> _gameEventBus;
    Optional<MenuStructureTable> _menuStructureTable;
    Optional<VariousUrlCollectionConfig> _variousUrlCollectionConfig;
    Optional<IAccountAchievementDotService> _accountAchievementDotService;
    Optional<CollectionRewardChecker> _collectionRewardChecker;
    Subscriptions _subscriptions;
};

}
