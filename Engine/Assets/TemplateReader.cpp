#include "Engine/Assets/TemplateReader.h"

#include <fmt/format.h>

#include <algorithm>

#include "Engine/Assets/TemplateForm.h"
#include "Engine/Core/Text.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Engine {

namespace {

SceneObject& Create(std::string name, Transform* parent, const ObjectForm& form) {
    const ComponentClass& rectangle = ComponentClass::Of<RectTransform>();
    const bool hasRectangle = form.HasRectangle || dynamic_cast<RectTransform*>(parent) ||
                              std::ranges::any_of(form.Components, [&](const ComponentForm& component) {
                                  return component.Class->Needs(rectangle);
                              });
    const std::vector<const ComponentClass*> classes(hasRectangle ? 1 : 0, &rectangle);
    return parent ? SceneObject::Create(std::move(name), parent, classes) : Templates::Create(std::move(name), classes);
}

// Builds all objects and components first, so that every reference finds its target, and then sets the fields.
class TemplateBuilder {
public:
    TemplateBuilder(SceneObject& root, const FindAsset& find) : _root(root), _find(find) {}

    void Apply(const ObjectForm& form) {
        Build(form, _root);
        for (const Filling& filling : _fillings) Fill(filling);
    }

private:
    struct Filling {
        Component* component;
        const std::string* fields;
    };

    void Build(const ObjectForm& form, SceneObject& object) {
        for (const ComponentForm& component : form.Components) AddComponents(component, object);
        for (const auto& change : form.Changes) change(object);
        for (const ObjectForm& child : form.Children) Build(child, FindOrAdd(object, child));
    }

    static SceneObject& FindOrAdd(SceneObject& parent, const ObjectForm& form) {
        if (const Transform* found = parent.GetTransform().Find(form.Path)) return found->Owner();
        const std::size_t slash = form.Path.rfind('/');
        Transform* under = &parent.GetTransform();
        if (slash != std::string::npos) under = under->Find(form.Path.substr(0, slash));
        if (!under) throw JsonException(form.Path + ": there is no object to put it under");
        return Create(form.Path.substr(slash + 1), under, form);
    }

    void AddComponents(const ComponentForm& form, SceneObject& object) {
        std::vector<Component*> existing = object.Components();
        std::erase_if(existing, [&](const Component* component) { return &component->Class() != form.Class; });
        for (std::size_t i = 0; i < form.Fields.size(); ++i) {
            Component& component = i < existing.size() ? *existing[i] : object.AddComponent(*form.Class);
            _fillings.push_back({&component, &form.Fields[i]});
        }
    }

    void Fill(const Filling& filling) const {
        Component& component = *filling.component;
        try {
            ReadSettings(
                *filling.fields,
                [this](std::string_view path, const WantedObject& wanted) { return Find(path, wanted); },
                [&](JsonReader& reader) { ReadFields(reader, component); });
        } catch (const JsonException& error) {
            throw JsonException(fmt::format("{} {}: {}", PathOf(component), component.Class().Name, error.what()));
        }
    }

    static void ReadFields(JsonReader& reader, Component& component) {
        const RecordType& type = component.Class().Fields;
        // Fields are found from the start of the whole object, which need not be where the component lies in it.
        void* record = dynamic_cast<void*>(&component);
        reader.ReadObject([&](std::string_view key, JsonReader& member) {
            if (const RecordField* field = type.Find(key)) {
                if (!member.IsNull()) field->Read(member, field->In(record));
            } else if (key == "enabled") {
                component.SetEnabled(member.ReadBool());
            } else {
                member.Fail("there is no such field");
            }
        });
        for (const RecordCall& call : type.AfterReading) call.Operation(static_cast<char*>(record) + call.Offset);
    }

    Object* Find(std::string_view path, const WantedObject& wanted) const {
        const bool isTemplate = wanted.Type == typeid(SceneObject);
        if (!isTemplate && AssetKind::Find(wanted.Type)) return _find(path, wanted);
        const std::size_t colon = path.rfind(':');
        const std::string_view objectPath = path.substr(0, colon);
        Transform* place = objectPath == "." ? &_root.GetTransform() : _root.GetTransform().Find(objectPath);
        if (!place) {
            if (Object* other = isTemplate ? _find(path, wanted) : nullptr) return other;
            throw KeyNotFoundException(fmt::format("there is no object {}", objectPath));
        }
        if (colon == std::string_view::npos && wanted.Fits(place->Owner())) return &place->Owner();
        return FindComponent(place->Owner(), colon == std::string_view::npos ? "" : path.substr(colon + 1), wanted);
    }

    static Component* FindComponent(const SceneObject& object, std::string_view className, const WantedObject& wanted) {
        std::vector<Component*> components = object.Components();
        // The transform comes first, but is seldom meant.
        std::ranges::rotate(components, components.begin() + 1);
        for (Component* component : components) {
            if ((className.empty() || component->Class().Name == className) && wanted.Fits(*component)) {
                return component;
            }
        }
        throw KeyNotFoundException(fmt::format("{} has no {}", object.Name,
                                               className.empty() ? TypeName(wanted.Type) : std::string(className)));
    }

    std::string PathOf(const Component& component) const {
        std::string path;
        for (const Transform* at = &component.GetTransform(); at != &_root.GetTransform(); at = at->Parent()) {
            path = path.empty() ? at->Name() : at->Name() + "/" + path;
        }
        return path.empty() ? "." : path;
    }

    SceneObject& _root;
    const FindAsset& _find;
    std::vector<Filling> _fillings;
};

}

SceneObject& ReadTemplate(std::string name, std::string_view text, const FindAsset& find) {
    const ObjectForm form = ObjectForm::Read(text);
    SceneObject& root = Create(std::move(name), nullptr, form);
    try {
        TemplateBuilder(root, find).Apply(form);
    } catch (...) {
        DestroyImmediate(&root);
        throw;
    }
    return root;
}

void ChangeTemplate(SceneObject& root, std::string_view text, const FindAsset& find) {
    TemplateBuilder(root, find).Apply(ObjectForm::Read(text));
}

}
