#pragma once

#include <string>
#include <vector>

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Framework/System/Fwd.h"

// What only developers see of the interface.
namespace Nimb::Framework {

class ShowOnlyIfDeveloper : public Component {
public:
    void Construct(Named<Mid, "PlayerMid"> mid, const UserListSettings& userList);
    static void Describe(ComponentRecord<ShowOnlyIfDeveloper>& record);
};

// Puts its objects into the state that players get.
class SetActiveOnChangedDebuggingMode : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<SetActiveOnChangedDebuggingMode>& record);

private:
    std::vector<Handle<SceneObject>> _activeOnDebugMode;
    std::vector<Handle<SceneObject>> _activeOnReleaseMode;
};

// A line with the player's id.
class DebugLineMid : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<DebugLineMid>& record);

private:
    Handle<SceneObject> _itemText;
    Named<Mid, "PlayerMid"> _mid;
};

class DebugLineUIItem : public Component {
public:
    void LoadContents(const std::string& valueText);
    static void Describe(ComponentRecord<DebugLineUIItem>& record);

private:
    Handle<UIText> _valueText;
};

}
