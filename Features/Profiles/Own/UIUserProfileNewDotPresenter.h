#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Profiles/Fwd.h"

namespace Nimb::Game {

class NewCostumeItemRedDotFlag;
class NewProfileCardBackgroundRedDotFlag;

// Says that the player has new clothes, or a new background for his card.
class UIUserProfileNewDotPresenter : public Component {
public:
    void OnStart() override;
    void OnDestroy() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<UIUserProfileNewDotPresenter>& record);

private:
    void Refresh();

    Handle<SceneObject> _newDotGO;
    NewProfileCardBackgroundRedDotFlag* _newProfileCardBackgroundRedDotFlag = nullptr;
    NewCostumeItemRedDotFlag* _newCostumeItemRedDotFlag = nullptr;
    Subscriptions _changes;
};

}
