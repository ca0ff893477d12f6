/*
 * Shows either of two logs as a list and notes what was seen when the list is left. LoadContents
 * turns the log into rows and remembers the time of its latest entry; OnDisable hands that time on
 * as the last check, so the marks last until then. The base does this for both logs, while the
 * derived presenters tell what is new, where the check time goes and how a cell is filled.
 */
#include "Features/Profiles/Social/Logs/UISocialLogListPresenters.h"

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Interface/SocialLogTypeTable.h"
#include "Data/Tables/Settings/SocialSettings.h"
#include "Features/Profiles/Social/Logs/UISocialLogCells.h"
#include "Features/Profiles/Social/NewSocialLogNumberDotPresenter.h"
#include "Features/Profiles/Social/NewSocialLogRedDotFlag.h"
#include "Features/Profiles/Social/SocialLogCollectDaemon.h"

namespace Nimb::Game {

template <class Log>
void UISocialLogListPresenterBase<Log>::Construct() {
    // Stays in force while the component is disabled, since the dot has to change just when the
    // list is hidden. Dispose ends it.
    _changes = _newSocialLogRedDotFlag->OnChange.Subscribe([this](bool) { OnLogChange(); });
}

template <class Log>
void UISocialLogListPresenterBase<Log>::OnAwake() {
    _listView->Initialize(0, [this](ListView& list, int index) { return OnGetItemByIndex(list, index); });
}

template <class Log>
void UISocialLogListPresenterBase<Log>::LoadContents() {
    // Newness is settled here and kept in the row. Three logs, the first two of them new, give
    // five rows: title, log, log, line, log. With nothing new there is neither title nor line.
    _rows = ToScrollData(*_logs, [this](UtcTime time) { return IsNew(time); });
    _listView->SetItemCount(static_cast<int>(_rows.size()));
    _listView->RefreshAllShownItems();
    // No rows give false and so state 0, the empty one; otherwise it is state 1.
    _entryFSMController->SetStateWithoutTransition(!_rows.empty());
    // Needed here because OnLogChange leaves the dot alone while the list is open.
    _numberDot->ManualUpdate();
    // Only remembered for now. Handed on at once, it would make the logs count as seen while the
    // player is still looking at them.
    _cachedLatestLogTime = _logs->GetLatestLogTime();
}

template <class Log>
void UISocialLogListPresenterBase<Log>::OnDisable() {
    // The exchange empties the time, so a list that was never loaded, or is disabled again without
    // a new load, writes nothing.
    if (const auto seen = std::exchange(_cachedLatestLogTime, std::nullopt)) SetLastCheckTime(*seen);
}

template <class Log>
void UISocialLogListPresenterBase<Log>::OnLogChange() {
    // While the list is open, the dot keeps the number from the last load, just as the rows keep
    // their marks.
    if (!Owner().IsActiveInHierarchy()) _numberDot->ManualUpdate();
}

template <class Log>
ListViewItem* UISocialLogListPresenterBase<Log>::OnGetItemByIndex(ListView& list, int index) {
    if (index < 0 || index >= std::ssize(_rows)) return nullptr;
    const SocialLogScrollData<Log>& row = _rows[static_cast<std::size_t>(index)];
    // The type serves as the number of the template: 0 for the title, 1 for the line, 2 for a log.
    ListViewItem& item = list.NewListViewItem(static_cast<int>(row.Type));
    // Titles and lines have nothing to fill in, so they need no injection either.
    if (!row.LogRecord) return &item;
    item.InjectOnce(*_container);
    LoadCell(item, *row.LogRecord, SenderOf(*row.LogRecord), row.IsNew);
    return &item;
}

template <class Log>
UserInfoRecord UISocialLogListPresenterBase<Log>::SenderOf(const Log& log) const {
    // Looks only into the collector's cache. A sender who isn't there gives an empty record, and
    // his log still gets its row.
    const auto& users = _collector->CachedUserInfo();
    const auto found = users.find(log.SenderMid);
    return found == users.end() ? UserInfoRecord() : found->second;
}

template <class Log>
void UISocialLogListPresenterBase<Log>::Describe(ComponentRecord<UISocialLogListPresenterBase>& record) {
    using Self = UISocialLogListPresenterBase;
    record.Field("_listView", &Self::_listView);
    record.Field("_entryFSMController", &Self::_entryFSMController);
    record.Field("_numberDot", &Self::_numberDot);
    // The word template is required, because the type of record depends on Log.
    record.template Injects<&Self::_logs, &Self::_collector, &Self::_newSocialLogRedDotFlag, &Self::_container>();
    record.Construct(&Self::Construct);
}

// Each log has its own check time, so reading one leaves the other as new as it was.
bool UISocialLogListPresenter::IsNew(UtcTime time) const { return _newSocialLogRedDotFlag->IsNewSocialLog(time); }
void UISocialLogListPresenter::SetLastCheckTime(UtcTime time) {
    _newSocialLogRedDotFlag->SetSocialLogLastCheckTime(time);
}
void UISocialLogListPresenter::LoadCell(ListViewItem& item, const SocialLogRecord& log, const UserInfoRecord& sender,
                                        bool isNew) {
    const Data::SocialLogTypeInfo& type = (*_socialLogTypeTable)[log.SocialLogTypeKey];
    item.GetComponent<UISocialLogListCellPresenter>()->LoadContents(type, sender, isNew);
}
void UISocialLogListPresenter::Describe(ComponentRecord<UISocialLogListPresenter>& record) {
    record.Extends<UISocialLogListPresenterBase<SocialLogRecord>>();
    record.Injects<&UISocialLogListPresenter::_socialLogTypeTable>();
}

bool UISocialGiftLogListPresenter::IsNew(UtcTime time) const { return _newSocialLogRedDotFlag->IsNewGiftLog(time); }
void UISocialGiftLogListPresenter::SetLastCheckTime(UtcTime time) {
    _newSocialLogRedDotFlag->SetGiftLogLastCheckTime(time);
}
void UISocialGiftLogListPresenter::LoadCell(ListViewItem& item, const GiftLogRecord& log, const UserInfoRecord& sender,
                                            bool isNew) {
    // Goes from the key of the block to its details, and from the grade found there to the text.
    const TextKey& thanks = _socialSettings->GetBlockGiftLogFeedbackDesc((*_blockDetailTable)[log.BlockKey].Grade);
    item.GetComponent<UISocialGiftLogListCellPresenter>()->LoadContents(sender, log.BlockKey, thanks, isNew);
}
void UISocialGiftLogListPresenter::Describe(ComponentRecord<UISocialGiftLogListPresenter>& record) {
    using Self = UISocialGiftLogListPresenter;
    record.Extends<UISocialLogListPresenterBase<GiftLogRecord>>();
    record.Injects<&Self::_socialSettings, &Self::_blockDetailTable>();
}

// Others load them.
template class UISocialLogListPresenterBase<SocialLogRecord>;
// The base's members are defined in this source file, so a further type of log needs a line of its
// own here.
template class UISocialLogListPresenterBase<GiftLogRecord>;

namespace {
const RegisterComponent<UISocialLogListPresenter> registeredUISocialLogListPresenter;
const RegisterComponent<UISocialGiftLogListPresenter> registeredUISocialGiftLogListPresenter;
}

}
