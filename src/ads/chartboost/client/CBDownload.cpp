/*
 * Fetches one ad for CBClient in a chain of steps, each started by the answer to the one before.
 * First comes the fill, a JSON object that names the files, then the files one by one, and last a
 * job on another thread that checks them and makes a CBCreative. OnPrepared adds link and reward
 * and hands the result to m_Done; a step that goes wrong ends the chain through Fail.
 */
#include "ads/chartboost/client/CBDownload.h"

#include "config/json/ZuvekJson.h"
#include "engine/audio/films/FilmPictures.h"
#include "engine/base/Text.h"
#include "engine/base/Threads.h"
#include "engine/platform/Files.h"
#include "engine/platform/WebAddress.h"

#include <algorithm>
#include <atomic>

namespace Files = Engine::Files;
using FileBytes = Engine::OrderedMap<std::string>;

namespace {

constexpr int LargestSide = 4096;
constexpr size_t LargestPicture = 4 << 20; // in bytes
constexpr int LongestShown = 2048;         // more would only stop the game for a moment when the ad opens

bool TakePicture(CBCreative& creative, const std::string& bytes) {
    std::string problem;
    int width = 0, height = 0;
    // Only the size is read at first, so that an oversized picture is refused before memory is
    // spent on its pixels.
    if (!Engine::Image::ReadSize(Engine::AsBytes(bytes), width, height, problem)) return false;
    if (std::max(width, height) > LargestSide) return false;
    creative.picture = Engine::Image::Decode(Engine::AsBytes(bytes), problem).value_or(Engine::Image());
    // Before the halving, so that the colour of transparent pixels doesn't bleed into their
    // neighbours.
    creative.picture.Premultiply();
    // A picture of 4096 x 1000 becomes 2048 x 500. One that couldn't be decoded is empty, skips
    // the loop and is refused below.
    while (std::max(creative.picture.GetWidth(), creative.picture.GetHeight()) > LongestShown)
        creative.picture = creative.picture.Halved();
    return !creative.picture.IsEmpty();
}

// The film library takes nothing but MP4 and MP3, either.
bool TakeFilm(CBCreative& creative, const std::string& path, const std::string& film, const std::string& sound) {
    // An MP4 begins with the four bytes of a box's size, then "ftyp". Sound may be missing, but if
    // present must begin with an ID3 tag.
    if (film.find("ftyp") != 4 || !(sound.empty() || sound.starts_with("ID3"))) return false;
    // The path is stored before the writing, so that the creative's destructor also deletes a file
    // that was written only in part.
    if (!Files::Write(creative.film = path + ".mp4", film)) return false;
    if (!sound.empty() && !Files::Write(creative.sound = path + ".mp3", sound)) return false;
    std::string problem;
    return Engine::FilmPictures().Open(creative.film, problem);
}

// On another thread. None for what can't be shown.
std::shared_ptr<CBCreative> Prepare(FileBytes files, const std::string& folder) {
    // Atomic because several jobs may run at once. The first film becomes 1.mp4 and its sound
    // 1.mp3.
    static std::atomic<int> count = 0;
    auto creative = std::make_shared<CBCreative>();
    const std::string film = files["film"], sound = files["sound"];
    const bool isGood = film.empty() ? TakePicture(*creative, files["picture"])
                                     : TakeFilm(*creative, folder + "/" + Engine::Text::From(++count), film, sound);
    return isGood ? creative : nullptr;
}

} // namespace

CBCreative::~CBCreative() {
    for (const std::string& file : {film, sound})
        if (!file.empty()) Files::Delete(file);
}

std::string CBCreative::GetFolder() {
    return Engine::Folders::Cache() + "/Ads";
}

CBDownload::CBDownload(std::string address, std::unique_ptr<Engine::WebRequest> request, Done done)
    : m_Address(std::move(address)), m_Request(std::move(request)), m_Done(std::move(done)) {
    m_Request->Send({this, &CBDownload::OnFilled});
}

void CBDownload::OnFilled(Engine::WebRequest& request) {
    if (request.HasConnectionError() || request.HasBadStatus()) return Fail(CBImpressionError::NetworkFailure);
    if (request.Body().empty()) return Fail(CBImpressionError::NoAdFound);
    try {
        m_Fill = ZuvekJsonExtensions::hashtableFromJson(request.Body());
    } catch (const JsonFormatError&) {
        return Fail(CBImpressionError::Internal);
    }
    FetchNextFile();
}

void CBDownload::FetchNextFile() {
    // Starts over on each call and skips what m_Files already has. With a film and a sound, the
    // first call fetches the film, the second the sound, and the third reaches the job.
    for (const char* member : {"picture", "film", "sound"}) {
        const auto path = m_Fill[member].Or<std::string>("");
        if (path.empty() || m_Files.Has(member)) continue;
        m_Fetching = member;
        m_Request = std::make_unique<Engine::WebRequest>(m_Address + path);
        if (m_Fetching == "picture") m_Request->SetSizeLimit(LargestPicture);
        return m_Request->Send({this, &CBDownload::OnFetched});
    }
    // The job gets files and folder by value, so it reads no member of the download from the other
    // thread.
    Engine::Jobs::Run([files = std::move(m_Files), folder = CBCreative::GetFolder()] { return Prepare(files, folder); },
                      Engine::Callback<std::shared_ptr<CBCreative>>(this, &CBDownload::OnPrepared));
}

void CBDownload::OnFetched(Engine::WebRequest& request) {
    if (request.HasConnectionError() || request.HasBadStatus()) return Fail(CBImpressionError::AssetDownloadFailure);
    m_Files.Set(m_Fetching, request.Body());
    FetchNextFile();
}

void CBDownload::OnPrepared(std::shared_ptr<CBCreative> creative) {
    if (!creative) return Fail(CBImpressionError::AssetDownloadFailure);
    const auto link = m_Fill["link"].Or<std::string>("");
    // Any other link is dropped without failing the ad, which then gets no "Learn more".
    const bool isOfTheWeb = link.starts_with("https://") || link.starts_with("http://");
    if (isOfTheWeb && Engine::WebAddress::IsWellFormed(link)) creative->link = link;
    // A missing or negative reward becomes 0, and 2.9 becomes 2. The upper bound keeps the
    // conversion within a 32-bit int.
    creative->reward = int(std::clamp(m_Fill["reward"].Or(0.0), 0.0, 1e9));
    // Calls a copy: the client erases this download, and m_Done with it, while the call is still
    // running.
    Done{m_Done}(std::move(creative), {});
}
