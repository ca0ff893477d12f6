#include "Engine/Assets/TemplateForm.h"

#include <map>

#include "Engine/Objects/RectTransform.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {

using Change = std::function<void(SceneObject&)>;
using ReadChange = Change (*)(JsonReader&);

// Reads a value and keeps it until there is an object to set it on.
template <class Value, void (*Set)(SceneObject&, Value)>
Change Member(JsonReader& reader) {
    Value value{};
    JsonForm<Value>::Read(reader, value);
    return [value](SceneObject& object) { Set(object, value); };
}

template <class Value, void (RectTransform::*Set)(Value)>
Change RectangleMember(JsonReader& reader) {
    Value value{};
    JsonForm<Value>::Read(reader, value);
    return [value](SceneObject& object) { (object.GetRectTransform().*Set)(value); };
}

const std::map<std::string_view, ReadChange> objectMembers = {
    {"active", Member<bool, [](SceneObject& object, bool isActive) { object.SetActive(isActive); }>},
    {"layer", Member<int, [](SceneObject& object, int layer) { object.Layer = layer; }>},
    {"tag", Member<std::string, [](SceneObject& object, std::string tag) { object.Tag = std::move(tag); }>},
    {"position",
     Member<Vector3, [](SceneObject& object, Vector3 position) { object.GetTransform().SetLocalPosition(position); }>},
    {"rotation",
     Member<Vector3, [](SceneObject& object, Vector3 degrees) { object.GetTransform().SetLocalEulerAngles(degrees); }>},
    {"scale", Member<Vector3, [](SceneObject& object, Vector3 scale) { object.GetTransform().SetLocalScale(scale); }>},
};

const std::map<std::string_view, ReadChange> rectangleMembers = {
    {"anchorMin", RectangleMember<Vector2, &RectTransform::SetAnchorMin>},
    {"anchorMax", RectangleMember<Vector2, &RectTransform::SetAnchorMax>},
    {"pivot", RectangleMember<Vector2, &RectTransform::SetPivot>},
    {"position", RectangleMember<Vector2, &RectTransform::SetAnchoredPosition>},
    {"size", RectangleMember<Vector2, &RectTransform::SetSizeDelta>},
    {"offsetMin", RectangleMember<Vector2, &RectTransform::SetOffsetMin>},
    {"offsetMax", RectangleMember<Vector2, &RectTransform::SetOffsetMax>},
};

ComponentForm ReadComponents(std::string_view className, JsonReader& reader) {
    ComponentForm form{ComponentClass::Find(className), {}};
    if (!form.Class) reader.Fail("there is no such class of components");
    if (reader.Kind() == JsonKind::Array) {
        reader.ReadArray([&](JsonReader& item) { form.Fields.push_back(item.ReadRaw()); });
    } else {
        form.Fields.push_back(reader.ReadRaw());
    }
    return form;
}

void ReadRectangle(JsonReader& reader, ObjectForm& form) {
    form.HasRectangle = true;
    reader.ReadObject([&](std::string_view key, JsonReader& member) {
        const auto known = rectangleMembers.find(key);
        if (known == rectangleMembers.end()) member.Fail("rectangles have no such member");
        form.Changes.push_back(known->second(member));
    });
}

ObjectForm ReadObjectForm(std::string_view path, JsonReader& reader) {
    ObjectForm form{.Path = std::string(path)};
    reader.ReadObject([&](std::string_view key, JsonReader& member) {
        if (key == "rect") return ReadRectangle(member, form);
        if (key == "components") {
            return member.ReadObject([&](std::string_view className, JsonReader& fields) {
                form.Components.push_back(ReadComponents(className, fields));
            });
        }
        if (key == "children") {
            return member.ReadObject([&](std::string_view childPath, JsonReader& child) {
                form.Children.push_back(ReadObjectForm(childPath, child));
            });
        }
        const auto known = objectMembers.find(key);
        if (known == objectMembers.end()) member.Fail("objects have no such member");
        form.Changes.push_back(known->second(member));
    });
    return form;
}

}

ObjectForm ObjectForm::Read(std::string_view text) {
    ObjectForm form;
    JsonReader::Read(text, [&](JsonReader& reader) { form = ReadObjectForm("", reader); });
    return form;
}

}
