#pragma once

#include "Base/Scenes/Actions.h"
#include "Data/Tables/Guides/ContentsGuideTable.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Tasks/Task.h"
#include "Features/Dialogues/Fwd.h"

namespace Nimb::Game {

// Explains features of the game, page by page.
class ContentsGuideOpener : public Object {
public:
    ContentsGuideOpener(Container& diContainer, Named<RectTransform, "ContentsGuideRoot"> root,
                        GameEventBus& gameEventBus, const ContentsGuideTable& contentsGuideTable)
        : _diContainer(diContainer),
          _root(root),
          _gameEventBus(gameEventBus),
          _contentsGuideTable(contentsGuideTable) {}

    // Until the player has closed it, which he can do on the last page alone unless he may on any. A missing key is
    // logged.
    Task<> OpenAsync(ContentsGuideKey key, bool canCloseOnAnyPage);

private:
    Container& _diContainer;
    RectTransform& _root;
    GameEventBus& _gameEventBus;
    const ContentsGuideTable& _contentsGuideTable;
};

class OpenContentsGuideActionBehaviour : public ActionBehaviour {
public:
    void Execute() override { _contentsGuideOpener->OpenAsync(_key, _canCloseOnAnyPage); }
    static void Describe(ComponentRecord<OpenContentsGuideActionBehaviour>& record);

private:
    ContentsGuideKey _key;
    bool _canCloseOnAnyPage = true;
    ContentsGuideOpener* _contentsGuideOpener = nullptr;
};

}
