/*
 * Shows a player's letters, pays out what they hold, and offers a film for a reward once a day.
 * All letters stay in one list of the save, and IsInBox decides from the received mark and the
 * expiry whether one belongs to the box or to the past. Asking for the box or for news first runs
 * OfferFilm, so either request can bring the day's film. Receive marks the letters it pays, which
 * moves them to the past list.
 */
#include <algorithm>

#include "Base/Time/GameDateConverter.h"
#include "Engine/Records/Json.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Letters.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// Receive takes a film as watched only if the advertisement id has exactly this length.
constexpr std::size_t watchedFilmLength = 16;

bool IsFilm(const ProtoMail& mail) { return mail.mailkind() == ProtoMail::ADVERTISEMENT; }

// A letter that expires at this very moment is already out of the box.
bool IsInBox(const ProtoMail& mail, UtcTime now) {
    return !mail.isreceiveditems() && UtcTime(mail.expireunixtime()) > now;
}

// With inBox false the same test yields the past list, so at any one time a letter is in exactly
// one of the two.
template <class Mails>
void List(const Caller& caller, Mails& mails, bool inBox) {
    for (const ProtoMail& mail : caller.Player.mails()) {
        if (IsInBox(mail, caller.Now) == inBox) *mails.Add() = mail;
    }
}

// Each day from the second one on, for that day alone.
void OfferFilm(Caller& caller) {
    Saves::Mail& box = *caller.Player.mutable_mail();
    const std::int64_t last = box.lastadvertisementmillisec();
    // A time of 0 means that the player has never been here. He passes this line so that his first
    // day is noted, and leaves two lines further on without a film.
    if (last != 0 && !Deeds::IsOfAnotherDay(last, caller.Now)) return;
    box.set_lastadvertisementmillisec(caller.Now.GetValue());
    if (last == 0) return;
    auto& mails = *caller.Player.mutable_mails();
    // Nobody wants to read of what he has not watched.
    mails.erase(std::remove_if(mails.begin(), mails.end(),
                               [](const ProtoMail& mail) { return IsFilm(mail) && !mail.isreceiveditems(); }),
                mails.end());
    SendMail(caller.Player, "Film", R"({"Currency":{"BlockPiece":50}})", caller.Now, MailKind::Advertisement);
    const auto days = GameDateConverter::CreateBasePST();
    // Relies on SendMail having put the film at the end of the list. It expires when the next PST
    // date begins, so one offered at 23:50 lasts ten minutes.
    mails.rbegin()->set_expireunixtime(days.GetBeginTimeOf(days.GetDateOf(caller.Now).Tomorrow()).GetValue());
}

// The game names the sending time of the last film it knows, and only a later one is news.
bool IsNewFilm(const Caller& caller, const ProtoMail& mail, const ProtoCheckNewMailReq& known) {
    return IsFilm(mail) && IsInBox(mail, caller.Now) && mail.sendunixtime() > known.lastadvertisementmailsendunixtime();
}

void CheckNews(Caller& caller, const ProtoCheckNewMailReq& request, ProtoCheckNewMailRes& answer) {
    // Must come before the letters are looked through, or a film that is due today would be missed
    // in this answer.
    OfferFilm(caller);
    const auto& mails = caller.Player.mails();
    answer.set_normalmailexistence(
        std::ranges::any_of(mails, [&](const ProtoMail& mail) { return !IsFilm(mail) && IsInBox(mail, caller.Now); }));
    answer.set_advertisementmailexistence(
        std::ranges::any_of(mails, [&](const ProtoMail& mail) { return IsNewFilm(caller, mail, request); }));
}

// Clients that want all mails also name those that have expired meanwhile.
void Receive(Caller& caller, const ProtoReceiveMailItemsReq& request, ProtoReceiveMailItemsRes& answer) {
    Belongings belongings(caller);
    auto& mails = *caller.Player.mutable_mails();
    // Each film pays once.
    const bool hasWatched = request.adcontextid().size() == watchedFilmLength && request.mailguid_size() == 1;
    // The day may have ended meanwhile.
    const UtcTime start = hasWatched ? caller.Now - Seconds(60) : caller.Now;
    int received = 0;
    for (const std::string& guid : request.mailguid()) {
        const auto mail = std::ranges::find(mails, guid, &ProtoMail::mailguid);
        // Letters that cannot be taken are passed over, so the others are still paid. An id named
        // twice pays once, because the first round marks the letter. With a watched film, one that
        // expired at 00:00:00 can still be taken at 00:00:59 but not at 00:01:00.
        if (mail == mails.end() || !IsInBox(*mail, start) || (IsFilm(*mail) && !hasWatched)) continue;
        // A letter without a reward is still marked and counted, but there is no JSON to read from
        // it.
        if (!mail->rewarditemsjsonstring().empty()) {
            belongings.Receive(Json::Read<RewardItems>(mail->rewarditemsjsonstring()));
        }
        mail->set_isreceiveditems(true);
        mail->set_movetopastmaillistunixtime(caller.Now.GetValue());
        ++received;
    }
    if (received == 0) throw Refusal("SVR_ERROR_54300_MAIL_NOT_EXIST");
    *answer.mutable_itemupdateresult() = belongings.Changes();
    // Listed after the marking, so the letters just taken are no longer among those sent.
    List(caller, *answer.mutable_mails(), true);
}

void AddMails(CallTable& calls) {
    calls.On(Rpcs::ReceiveMailItems, Receive);
    // Players who leave a letter in the box do not ask for news.
    calls.On(Rpcs::GetMailList, [](Caller& caller, const auto&, auto& answer) {
        OfferFilm(caller);
        List(caller, *answer.mutable_mails(), true);
    });
    calls.On(Rpcs::GetPastMailList,
             [](Caller& caller, const auto&, auto& answer) { List(caller, *answer.mutable_pastmails(), false); });
    calls.On(Rpcs::CheckNewMail, CheckNews);
}

const RegisterCalls registeredMails(&AddMails);

}

}
