#pragma once

#include <functional>

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/MapEditor/Rules/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

// Whether the player can rename and delete constants, or only give them other values.
enum class ConstantNames { Free, Fixed };

// A constant with its value.
class UIPlayRuleConstantItem : public Component {
public:
    // All take the index of the constant.
    struct Callbacks {
        std::function<void(int index)> OnEdit, OnEditName, OnDelete;
    };

    void Init(Callbacks callbacks, ConstantNames names);
    // Without a value it shows the hint.
    void LoadContent(int index, const std::string& title, const std::string& value, const std::string& hint,
                     bool usedInRule);

    void OnClickEdit() { _callbacks.OnEdit(_index); }
    void OnClickEditName() { _callbacks.OnEditName(_index); }
    void OnClickDelete() { _callbacks.OnDelete(_index); }
    static void Describe(ComponentRecord<UIPlayRuleConstantItem>& record);

private:
    Handle<UIText> _title, _value, _hint;
    // The second state is for one of which no rule speaks.
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<SceneObject> _deleteButton, _editNameButton;
    Callbacks _callbacks;
    int _index = 0;
};

}
