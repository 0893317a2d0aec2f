#pragma once
// The record of one picture's transfer, for a host that fetches pictures itself. The drawer uses its texture provider.

#include "engine/graphics/device/Texture.h"

struct CrossPromoImageData {
    enum class eDownloadResult { NONE = 0, SUCCESS = 1, ERROR = 2 };

    CrossPromoImageData(eDownloadResult result, std::string url, std::string filename)
        : Result(result), Url(std::move(url)), Filename(std::move(filename)) {}

    std::shared_ptr<Engine::Texture> Image = std::make_shared<Engine::Texture>(Engine::Image(1, 1));
    eDownloadResult Result;
    std::string Url, Filename;
    bool IsDownloading = false, IsQueued = false;
};
