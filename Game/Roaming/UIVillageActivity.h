#pragma once

#include "Data/Tables/Cameras/GameModeTable.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Game/Roaming/Fwd.h"
#include "Model/Records/Village/SomeoneVillageVisitInfoProvider.h"

namespace Nimb::Game {

class EmptyCellGameModeController;

// What all modes that show villages have on the screen: the home button, and where the player is when he is away. From
// there the back key leads home as well.
class UIVillageActivity : public Component {
public:
    void OnStart() override;
    void OnDestroy() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<UIVillageActivity>& record);

private:
    void AddHomeButton();
    void AddPlace();
    std::string DescribePlace() const;

    const Data::GameModeConfig* _mode = nullptr;
    const TextRepo* _texts = nullptr;
    ISomeoneVillageVisitInfoProvider* _visit = nullptr;
    IGoToMySignatureBuildingService* _home = nullptr;
    IGameModeExit* _exit = nullptr;
    BackKeyHandler* _backKeyHandler = nullptr;
    Optional<EmptyCellGameModeController> _emptyCell;
    Handle<UIText> _place;
    Subscription _changes;
};

}
