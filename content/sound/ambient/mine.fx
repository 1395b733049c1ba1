# The Topaz Mine. Every sound has an echo.

effect mine kind=air loop=25 loudness=-38 room=45 seconds=2.4
  noise volume=0>0.6@5>0.45@9>0.6@13>0@20 band=240>300@10>230@18 sharp=0.8 pan=-20             # still air in a tunnel
  noise volume=0>0.5@6>0.6@12>0@20 band=340>270@12 sharp=0.8 pan=20 at=12.5
  tone  times=9 pitch=760>1500@0.045 volume=0>1@0.004>0@0.06 gain=-19 pan=35                   # drips
  tone  times=6 pitch=1050>2100@0.04 volume=0>1@0.004>0@0.05 gain=-22 pan=-45
  tone  wave=saw pitch=62>88@0.5>70@1.1 vibrato=13 depth=0.2 volume=0>0.7@0.1>0.4@0.7>0@1.15 band=620 sharp=1.2 gain=-5 pan=-30 at=7.4   # wooden props creak under the weight
  tone  wave=saw pitch=80>58@0.7 vibrato=11 depth=0.2 volume=0>0.6@0.15>0@0.75 band=540 sharp=1.2 gain=-6 pan=22 at=18.9
  ring  times=5 pitch=1300 partials=1,1.47,2.3 ring=0.05 gain=-25 pan=10                       # small stones fall

effect mine-lake kind=air loop=26 loudness=-38 room=45 seconds=2.8 like=mine
  noise volume=0>0.8@1.2>0.2@2.6>0.6@4>0.15@5.4>0.8@7>0@10 band=620 sharp=0.8 gain=-5 pan=-35  # the lake against its shore
  noise volume=0>0.7@1.5>0.2@3>0.7@4.6>0.15@6>0@9 band=780 sharp=0.8 gain=-6 pan=38 at=12.6
  tone  times=8 pitch=420>880@0.07 volume=0>1@0.008>0@0.1 gain=-19 pan=-10
  tone  pitch=170>390@0.1 volume=0>1@0.01>0@0.17 gain=-11 pan=15 at=14.8                       # a bubble comes up
  noise volume=0>0.8@0.02>0@0.5 band=1100 sharp=0.8 gain=-17 pan=15 at=14.85

effect mine-vein kind=air loop=24 loudness=-38 room=40 seconds=2 like=mine
  noise volume=0>0.8@3>0.5@6>0.85@10>0@16 band=210>290@5>200@12 sharp=0.7 gain=-1 pan=-15      # lava moves slowly
  noise volume=0>0.8@4>0.5@8>0.8@11>0@16 band=280>210@9 sharp=0.7 gain=-1 pan=18 at=12
  tone  times=13 pitch=130>290@0.11 volume=0>1@0.02>0@0.15 gain=-12 pan=-28                    # thick bubbles
  tone  times=9 pitch=190>370@0.08 volume=0>1@0.015>0@0.11 gain=-14 pan=32
  noise times=7 volume=0>0.9@0.04>0.3@0.3>0@1.1 band=3000>1900@1 sharp=0.7 gain=-20 pan=25     # a drop of water hisses on hot stone
