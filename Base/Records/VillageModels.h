/*
 * Declares plain values for colliders, interaction objects, decorations and waypoints, and for
 * each a set that wraps a vector. Every model and set lists its recorded fields in a static
 * Describe. The sets share a template for counting and iterating, and add the parts that differ.
 */
#pragma once

#include <string>
#include <vector>

#include "Base/Types/VillageKeys.h"
#include "Engine/Core/Rotation.h"

// What stands in the villages of non-player characters besides their buildings. Of these values, == accepts differences
// that nobody can see, while Equals does not. The data files hold rotations as degrees.
namespace Nimb::Base {

struct VillageColliderModel {
    Vector3 Position;
    // Held as angles, unlike the rotations of the other models, so that comparing and recording
    // use the given numbers without a conversion.
    Vector3 EulerRotation;
    Vector3 Scale;
    Vector3 ColliderCenter;
    Vector3 ColliderSize;

    // Converts the angles anew on each call.
    Quaternion Rotation() const { return Quaternion::Euler(EulerRotation); }
    bool Equals(const VillageColliderModel& other) const;
    friend bool operator==(const VillageColliderModel& a, const VillageColliderModel& b);
    static void Describe(Record<VillageColliderModel>& record);
};

struct VillageInteractionObjectModel {
    VillageInteractionObjectKey Key;
    Vector3 Position;
    Quaternion Rotation;
    Vector3 Scale;
    std::string Name;

    bool Equals(const VillageInteractionObjectModel& other) const;
    friend bool operator==(const VillageInteractionObjectModel& a, const VillageInteractionObjectModel& b);
    static void Describe(Record<VillageInteractionObjectModel>& record);
};

struct NPCVillageDecoTemplateModel {
    // Names the decoration in the asset catalog.
    std::string CataloguedKey;
    Vector3 Position;
    Quaternion Rotation;
    Vector3 Scale;

    bool Equals(const NPCVillageDecoTemplateModel& other) const;
    // Exact as well, but two rotations are equal when their angles are.
    friend bool operator==(const NPCVillageDecoTemplateModel& a, const NPCVillageDecoTemplateModel& b);
    static void Describe(Record<NPCVillageDecoTemplateModel>& record);
};

struct NPCVillageWaypointModel {
    std::string Name;
    Vector3 Position;

    // Compares Name and Position by their own ==, and there is no separate Equals.
    bool operator==(const NPCVillageWaypointModel&) const = default;
    static void Describe(Record<NPCVillageWaypointModel>& record);
};

// Keeps the models in the order given, duplicates included. Iteration is read-only, since begin
// and end are const.
template <class Model>
class VillageModelSet {
public:
    VillageModelSet() = default;
    explicit VillageModelSet(std::vector<Model> models) : _models(std::move(models)) {}

    int Count() const { return static_cast<int>(_models.size()); }
    auto begin() const { return _models.begin(); }
    auto end() const { return _models.end(); }

protected:
    // Protected so that the derived sets can append to it and record it under a name of their own.
    std::vector<Model> _models;
};

// Has no Add, unlike the other sets, so its models are given as a whole.
struct VillageColliderModelSet : VillageModelSet<VillageColliderModel> {
    using VillageModelSet::VillageModelSet;
    static void Describe(Record<VillageColliderModelSet>& record);
};

struct VillageInteractionObjectModelSet : VillageModelSet<VillageInteractionObjectModel> {
    using VillageModelSet::VillageModelSet;
    // Takes the model by value and moves it in, which spares a copy when the caller passes a
    // temporary. Adding can move the whole list in memory, so it must not happen during a loop
    // over the set.
    void Add(VillageInteractionObjectModel model) { _models.push_back(std::move(model)); }
    static void Describe(Record<VillageInteractionObjectModelSet>& record);
};

struct NPCVillageDecoTemplateModelSet : VillageModelSet<NPCVillageDecoTemplateModel> {
    using VillageModelSet::VillageModelSet;
    void Add(NPCVillageDecoTemplateModel model) { _models.push_back(std::move(model)); }
    static void Describe(Record<NPCVillageDecoTemplateModelSet>& record);
};

struct NPCVillageWaypointModelSet : VillageModelSet<NPCVillageWaypointModel> {
    using VillageModelSet::VillageModelSet;
    void Add(NPCVillageWaypointModel model) { _models.push_back(std::move(model)); }
    static void Describe(Record<NPCVillageWaypointModelSet>& record);
};

}
