#pragma once

#include <string>

#include "Engine/Animation/Animator.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

// Comes and goes by its movement, which lasts a second at its own speed.
class UIMultiPlayPrivateMessageItem : public Component {
public:
    void LoadContents(const std::string& text, float duration) const;
    static void Describe(ComponentRecord<UIMultiPlayPrivateMessageItem>& record);

private:
    Handle<UIText> _text;
    Handle<Animator> _animator;
};

// The last lines that the rules had for this player alone.
class UIMultiPlayPrivateMessageList : public Component {
public:
    void AddItem(const std::string& text) const;
    static void Describe(ComponentRecord<UIMultiPlayPrivateMessageList>& record);

private:
    Handle<Transform> _itemRoot;
    Handle<UIMultiPlayPrivateMessageItem> _itemTemplate;
    // Seconds for which a line is seen.
    float _duration = 3;
};

// Shows the list from the first line on.
class MultiPlayPrivateMessage : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    explicit MultiPlayPrivateMessage(const Framework::UILayerManager& layers) : _layers(layers) {}

    // The markup of the text counts.
    void Show(const std::string& text);
    void Dispose() override;

private:
    const Framework::UILayerManager& _layers;
    Handle<UIMultiPlayPrivateMessageList> _list;
};

}
