#pragma once

#include "Data/LocalizedUi/Fwd.h"
#include "Engine/Interface/UIText.h"

namespace Nimb::Data {

// Shows the text of a key from the moment that its object is first active. Without a key the text of the template
// stays.
class LocalizedText : public Component {
public:
    Handle<UIText> Text;

    // Within its template, where tools make keys of it. The object may be called otherwise.
    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    // Null when it has none of its own.
    const std::string* TryGetKey() const { return _overrideKey ? &_key : nullptr; }
    // A text that is already shown stays.
    void SetKey(std::string key);

    void OnAwake() override;
    static void Describe(ComponentRecord<LocalizedText>& record);

private:
    std::string _name, _key;
    bool _overrideKey = false;
};

// Lists the texts of a template for the tools that translate it. It stands on the template's root.
class LocalizedTextController : public Component {
public:
    std::vector<Handle<LocalizedText>> LocalizedTexts;
    // In place of what tools derive from the template's path.
    bool OverrideNamespace = false;
    std::string Namespace;
    bool OverrideTemplateName = false;
    std::string TemplateName;

    // False, with a line in the log, when an entry is empty or two texts have one name.
    bool Check() const;
    static void Describe(ComponentRecord<LocalizedTextController>& record);
};

}
