/*
 * Holds the user, the village and the published blueprints of the current visit in one shared
 * object. The three parts are set independently, so one can be there while another is still
 * missing. Unset clears them together.
 */
#pragma once

#include <memory>
#include <optional>

#include "Engine/Core/Object.h"
#include "Engine/Injection/TypeKey.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Model {

// Whose village the player is visiting, so that its screens need not hand it on.
struct ISomeoneVillageVisitInfoProvider {
    virtual ~ISomeoneVillageVisitInfoProvider() = default;

    // Each takes the place of what was there.
    virtual void Set(const UserInfoRecord& user) = 0;
    // Ownership is shared: the record lives on after Unset as long as someone else holds it.
    virtual void Set(std::shared_ptr<Model::VillageRecord> village) = 0;
    virtual void Set(std::shared_ptr<PublishedBlueprintRecordSet> blueprints) = 0;
    // The visit is over.
    virtual void Unset() = 0;

    // These are empty or null before the visit.
    virtual const std::optional<UserInfoRecord>& User() const = 0;
    // Refers to the provider's own pointer, which changes with the next Set or Unset. Copy it to
    // keep the village for longer.
    virtual const std::shared_ptr<Model::VillageRecord>& VillageRecord() const = 0;
    virtual const std::shared_ptr<PublishedBlueprintRecordSet>& PublishedBlueprintRecords() const = 0;
    virtual bool IsVisitVillageOwner(Mid mid) const = 0;
};

class SomeoneVillageVisitInfoProvider : public Object, public ISomeoneVillageVisitInfoProvider {
public:
    using Interfaces = Types<ISomeoneVillageVisitInfoProvider>;

    // Leaves the village and the blueprints as they were, so those of an earlier visit stay until
    // they are replaced or Unset is called.
    void Set(const UserInfoRecord& user) override { _user = user; }
    void Set(std::shared_ptr<Model::VillageRecord> village) override { _village = std::move(village); }
    void Set(std::shared_ptr<PublishedBlueprintRecordSet> blueprints) override { _blueprints = std::move(blueprints); }
    void Unset() override {
        _user.reset();
        _village.reset();
        _blueprints.reset();
    }

    const std::optional<UserInfoRecord>& User() const override { return _user; }
    const std::shared_ptr<Model::VillageRecord>& VillageRecord() const override { return _village; }
    const std::shared_ptr<PublishedBlueprintRecordSet>& PublishedBlueprintRecords() const override {
        return _blueprints;
    }
    // False while no user is set, whatever the mid.
    bool IsVisitVillageOwner(Mid mid) const override { return _user && _user->Mid() == mid; }

private:
    std::optional<UserInfoRecord> _user;
    std::shared_ptr<Model::VillageRecord> _village;
    std::shared_ptr<PublishedBlueprintRecordSet> _blueprints;
};

}
