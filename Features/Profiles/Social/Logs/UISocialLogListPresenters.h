/*
 * Declares a list that handles rows, dot and check time for whatever type of log it is given, and
 * two presenters that settle the type and supply the three hooks. LoadContents shows the log as it
 * is at that moment. Dispose ends the subscription to the flag, which disabling leaves in place.
 */
#pragma once

#include "Engine/Interface/ListView.h"
#include "Features/Profiles/Fwd.h"
#include "Features/Profiles/Social/Logs/SocialLogRows.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

// One of the two logs. What is new stays marked until the player leaves the list.
template <class Log>
class UISocialLogListPresenterBase : public Component {
public:
    // Builds the rows anew. A log that arrives later appears only with the next call.
    void LoadContents();
    void Dispose() { _changes.Dispose(); }

    void OnAwake() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<UISocialLogListPresenterBase>& record);

protected:
    // Asked once for each log while the rows are built, not when a cell is drawn.
    virtual bool IsNew(UtcTime time) const = 0;
    // Called from OnDisable with the latest time at the last load, so logs that came after it
    // remain new.
    virtual void SetLastCheckTime(UtcTime time) = 0;
    // Called for log rows only, when the item is already injected. The sender may be an empty
    // record.
    virtual void LoadCell(ListViewItem& item, const Log& log, const UserInfoRecord& sender, bool isNew) = 0;

    // Protected, since the hooks of both derived presenters go through it.
    NewSocialLogRedDotFlag* _newSocialLogRedDotFlag = nullptr;

private:
    void Construct();
    void OnLogChange();
    ListViewItem* OnGetItemByIndex(ListView& list, int index);
    UserInfoRecord SenderOf(const Log& log) const;

    Handle<ListView> _listView;
    // Its states: empty, and not.
    Handle<Framework::SimpleFSMController> _entryFSMController;
    // On the tab, which shows it also while the list is hidden.
    Handle<NewSocialLogNumberDotPresenter> _numberDot;
    const LogRecordRepo<Log>* _logs = nullptr;
    SocialLogCollectDaemon* _collector = nullptr;
    Container* _container = nullptr;
    // The list reads these by index, so it has to be given the new count whenever they change.
    std::vector<SocialLogScrollData<Log>> _rows;
    // What comes later is not seen, though the list is open.
    std::optional<UtcTime> _cachedLatestLogTime;
    Subscription _changes;
};

class UISocialLogListPresenter : public UISocialLogListPresenterBase<SocialLogRecord> {
public:
    static void Describe(ComponentRecord<UISocialLogListPresenter>& record);

protected:
    bool IsNew(UtcTime time) const override;
    void SetLastCheckTime(UtcTime time) override;
    void LoadCell(ListViewItem& item, const SocialLogRecord& log, const UserInfoRecord& sender, bool isNew) override;

private:
    // Gives the text and the icon for the type of a log.
    const SocialLogTypeTable* _socialLogTypeTable = nullptr;
};

class UISocialGiftLogListPresenter : public UISocialLogListPresenterBase<GiftLogRecord> {
public:
    static void Describe(ComponentRecord<UISocialGiftLogListPresenter>& record);

protected:
    bool IsNew(UtcTime time) const override;
    void SetLastCheckTime(UtcTime time) override;
    void LoadCell(ListViewItem& item, const GiftLogRecord& log, const UserInfoRecord& sender, bool isNew) override;

private:
    // Has the text for each grade; the grade itself comes from _blockDetailTable.
    const SocialSettings* _socialSettings = nullptr;
    const BlockDetailTable* _blockDetailTable = nullptr;
};

}
