/*
 * Shows translated texts and checks the lists of them that a template carries. A LocalizedText
 * asks TextRepo once, in OnAwake, so its key and the repository have to be there before its object
 * is first active. The registered translation keeps this order when it adds the component to a
 * text that comes with just a key.
 */
#include "Data/LocalizedUi/LocalizedText.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Data {

namespace {

constexpr DebugLogger localizedTextControllerLogger("LocalizedTextController");
const RegisterComponent<LocalizedText> registeredLocalizedText;
const RegisterComponent<LocalizedTextController> registeredLocalizedTextController;

// Screens without a layout of their own speak the player's language, too.
const RegisterTranslation registeredTranslation([](UIText& text, const std::string& key) {
    SceneObject& object = text.Owner();
    const bool isShown = object.IsActiveSelf();
    // It must not wake up before it has its key.
    object.SetActive(false);
    auto& localized = object.AddComponent<LocalizedText>();
    localized.Text = text;
    localized.SetKey(key);
    // A shown object wakes up here and gets its text. A hidden one stays hidden until someone
    // activates it.
    object.SetActive(isShown);
});

}

void LocalizedText::SetKey(std::string key) {
    _key = std::move(key);
    // Without this mark OnAwake and TryGetKey would pass over the key. It is set for an empty key
    // as well.
    _overrideKey = true;
}

void LocalizedText::OnAwake() {
    if (_overrideKey) Text->Text = TextRepo::Instance()[TextKey(_key)];
}

void LocalizedText::Describe(ComponentRecord<LocalizedText>& record) {
    using Self = LocalizedText;
    record.Fields<&Self::Text, &Self::_name, &Self::_overrideKey, &Self::_key>();
}

bool LocalizedTextController::Check() const {
    // Empty entries have to be ruled out first, because the search for equal names below follows
    // each handle unchecked.
    for (const Handle<LocalizedText>& text : LocalizedTexts) {
        if (text) continue;
        localizedTextControllerLogger.Error(this, "목록에 빈 요소가 있습니다.");
        return false;
    }
    // Each text is compared only with those behind it, so a pair is met once: among "a", "b", "a"
    // the first finds the third. The search ends at the first match.
    for (auto each = LocalizedTexts.begin(); each != LocalizedTexts.end(); ++each) {
        const LocalizedText& text = **each;
        const auto hasSameName = [&](const Handle<LocalizedText>& other) { return other->Name() == text.Name(); };
        if (std::any_of(each + 1, LocalizedTexts.end(), hasSameName)) {
            // Only Info, since the message asks whether the repeated name was intended. The check
            // still fails.
            localizedTextControllerLogger.Info(
                this, "(의도하셨나요?) " + text.Owner().Name + "의 Name이 " + text.Name() + "으로 중복입니다.");
            return false;
        }
    }
    return true;
}

void LocalizedTextController::Describe(ComponentRecord<LocalizedTextController>& record) {
    using Self = LocalizedTextController;
    record.Fields<&Self::LocalizedTexts, &Self::OverrideNamespace, &Self::Namespace, &Self::OverrideTemplateName,
                  &Self::TemplateName>();
}

}
