/*
 * Shows private messages as a short list on the notice layer. MultiPlayPrivateMessage makes the
 * list when the first text comes and keeps it; the list copies its template for each text and lets
 * the oldest go when it is full. Each item plays its animation at a speed that fits the given
 * duration.
 */
#include "Features/MultiPlay/Screens/Talk/MultiPlayPrivateMessage.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/System/UILayerManager.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIMultiPlayPrivateMessageItem> registeredUIMultiPlayPrivateMessageItem;
const RegisterComponent<UIMultiPlayPrivateMessageList> registeredUIMultiPlayPrivateMessageList;
}

void UIMultiPlayPrivateMessageItem::LoadContents(const std::string& text, float duration) const {
    _text->Text = text;
    // A duration of 2 gives speed 0.5, so a movement made for one second takes two. The duration
    // must be above zero.
    _animator->Speed = 1 / duration;
    // Its first picture is already that of the movement's beginning.
    _animator->Update(Engine::Time::Delta());
}

void UIMultiPlayPrivateMessageItem::Describe(ComponentRecord<UIMultiPlayPrivateMessageItem>& record) {
    using Self = UIMultiPlayPrivateMessageItem;
    record.Fields<&Self::_text, &Self::_animator>();
}

void UIMultiPlayPrivateMessageList::AddItem(const std::string& text) const {
    constexpr int most = 5;
    // With five items the first child goes before the new one is added, so there are five again.
    if (_itemRoot->ChildCount() >= most) {
        SceneObject& oldest = _itemRoot->GetChild(0).Owner();
        oldest.SetActive(false);
        // Taken out of the root at once, so that the item no longer counts as a child, whenever
        // Destroy takes effect.
        oldest.GetTransform().SetParent(nullptr);
        Destroy(&oldest);
    }
    auto& item =
        *Templates::Instantiate(_itemTemplate->Owner(), _itemRoot.Get()).GetComponent<UIMultiPlayPrivateMessageItem>();
    // The copy is switched on explicitly, so the template itself can stay hidden in the list.
    item.Owner().SetActive(true);
    item.LoadContents(text, _duration);
}

void UIMultiPlayPrivateMessageList::Describe(ComponentRecord<UIMultiPlayPrivateMessageList>& record) {
    using Self = UIMultiPlayPrivateMessageList;
    record.Fields<&Self::_itemRoot, &Self::_itemTemplate, &Self::_duration>();
}

void MultiPlayPrivateMessage::Show(const std::string& text) {
    // Loaded at the first text and not before; a room without private messages never creates the
    // list.
    if (!_list) {
        const auto* original = AssetCatalog::Instance().Load<SceneObject>("UIMultiPlayPrivateMessageList");
        _list = Templates::Instantiate(*original, &_layers[Framework::UILayerType::Notice])
                    .GetComponent<UIMultiPlayPrivateMessageList>();
    }
    _list->AddItem(text);
}

void MultiPlayPrivateMessage::Dispose() {
    // Nothing to destroy if no text was ever shown. The items go with the list, as they hang below
    // it.
    if (_list) Destroy(&_list->Owner());
}

}
