#pragma once

#include "Base/Types/CostumeTypes.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/Profiles/Fwd.h"

namespace Nimb::Game {

class NewCostumeItemRedDotFlag;

// A dot while the player has new clothes, of any kind or of one.
class UICostumeNewDotPresenter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UICostumeNewDotPresenter>& record);

private:
    void Show(bool isAnyNew);
    bool IsShown(CostumeItemKey key) const;

    Handle<SceneObject> _badge;
    bool _useCategory = false;
    CostumeCategoryType _categoryType{};
    NewCostumeItemRedDotFlag* _newCostumeItemRedDotFlag = nullptr;
    const CostumeItemTable* _costumeItemTable = nullptr;
    Subscription _changes;
};

}
