/*
 * Keeps requests first in, first out: Add puts one at the back, and Get moves the oldest out or
 * gives nullopt when none waits.
 */
#include "ads/AdRequest.h"

#include "ads/AdvertisementConsole.h"

void AdRequestQueue::Add(AdRequest request) {
    // Logged before the move, which empties the request.
    AdvertisementConsole::LogInfo("Added Request to queue: {0}", request.GetTypeName());
    m_RequestQueue.push_back(std::move(request));
}

void AdRequestQueue::ForgetViews() {
    for (AdRequest& request : m_RequestQueue)
        request.Ad.ViewLocation.clear();
}

std::optional<AdRequest> AdRequestQueue::Get() {
    if (m_RequestQueue.empty()) return std::nullopt;
    AdRequest request = std::move(m_RequestQueue.front());
    m_RequestQueue.pop_front();
    return request;
}
